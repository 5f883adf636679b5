import { ACCESS_DENIED } from '../loading/fetchState';
import { put, select } from '../store/effects';
import type { Step, StoreState } from '../store/types';
import { addToast, addToastError, getToasts, removeToast } from '../toasts';

import type { FormHandlerOptions } from './submitOptions';
import type { AnyParts, Submit } from './submitRun';
import { isStillThere } from './visit';

type Parts<Body> = AnyParts &
  Pick<FormHandlerOptions<never, Body, never, never>, 'hasErrorToast' | 'title'>;

/** Reads an option that may depend on the submitted values. */
const read = <Body, Value>(
  option: Value | ((values: Body, state: StoreState) => Value),
  { values }: Submit,
) =>
  select((state) =>
    typeof option === 'function'
      ? (option as (sent: Body, state: StoreState) => Value)(values as Body, state)
      : option,
  );

/**
 * Returns what stands before the error in the toast about a failed submit: nothing, if the investor still sees where they
 * have pressed. Returns undefined if there is no toast, because the form itself shows the error.
 */
function* findHeading<Body>(parts: Parts<Body>, run: Submit): Step<string | undefined> {
  const { hasErrorToast, title } = parts;
  const hasOwn = (yield* read(hasErrorToast, run)) === true;
  const isThere = yield* isStillThere(parts, run);
  // An operation without a form, such as one that goes on in the background, only has this toast if it has a name.
  const isKnown = hasOwn || run.visit.hasForm || title !== undefined;
  if (isThere || title === null || !isKnown) {
    return hasOwn ? '' : undefined;
  }
  const name = yield* read(title, run);
  return name ? `${name}: ` : '';
}

/** Whether a toast tells of a failed submit. The toast about a lost connection would then say the same once more. */
export function* hasFailureToast<Body>(parts: Parts<Body>, run: Submit): Step<boolean> {
  return (yield* findHeading(parts, run)) !== undefined;
}

/**
 * Returns the id of the toast about a failed submit. A form may serve for several operations, each with its own title. But if
 * it acts on one of many things, the title may name that, and change when the name is loaded.
 */
function* idOf<Body>(parts: Parts<Body>, run: Submit): Step<string> {
  return [parts.formName, run.item ?? (yield* read(parts.title, run))].join('/');
}

/** Removes the toast about the last attempt when the next one begins. It would otherwise stand beside the success of that. */
export function* removeFailureToast<Body>(parts: Parts<Body>, run: Submit): Step {
  const id = yield* idOf(parts, run);
  if (yield* select((state) => getToasts(state).some((toast) => toast.id === id))) {
    yield* put(removeToast(id));
  }
}

/** Tells of a failed submit by a toast, if the investor wouldn't learn of it otherwise. */
export function* tellByToast<Body>(
  parts: Parts<Body>,
  run: Submit,
  error: string | undefined,
): Step {
  const heading = yield* findHeading(parts, run);
  // Without access, the investor is led to the sign-in.
  if (error && error !== ACCESS_DENIED && heading !== undefined) {
    const { toast } = addToastError(heading + error);
    yield* put(addToast({ ...toast, id: yield* idOf(parts, run) }));
  }
}
