import { put, select } from '../effects';
import { ACCESS_DENIED } from '../fetchState';
import { addToastError } from '../toasts';
import type { Step, StoreState } from '../types';

import type { FormHandlerOptions } from './submitOptions';
import type { AnyParts, Submit } from './submitRun';
import { isStillThere } from './visit';

type Parts<Body> = AnyParts &
  Pick<FormHandlerOptions<never, Body, never, never>, 'hasErrorToast' | 'title'>;

/**
 * Returns what stands before the error in the toast about a failed submit: nothing, if the investor still sees where they
 * have pressed. Returns undefined if there is no toast, because the form itself shows the error.
 */
function* findHeading<Body>(parts: Parts<Body>, run: Submit): Step<string | undefined> {
  const { hasErrorToast, title } = parts;
  const read = <Value>(option: Value | ((values: Body, state: StoreState) => Value)) =>
    select((state) =>
      typeof option === 'function'
        ? (option as (values: Body, state: StoreState) => Value)(run.values as Body, state)
        : option,
    );
  const hasOwn = (yield* read(hasErrorToast)) === true;
  const isThere = yield* isStillThere(parts, run);
  // An operation without a form, such as one that goes on in the background, only has this toast if it has a name.
  const isKnown = hasOwn || run.visit.hasForm || title !== undefined;
  if (isThere || title === null || !isKnown) {
    return hasOwn ? '' : undefined;
  }
  const name = yield* read(title);
  return name ? `${name}: ` : '';
}

/** Whether a toast tells of a failed submit. The toast about a lost connection would then say the same once more. */
export function* hasFailureToast<Body>(parts: Parts<Body>, run: Submit): Step<boolean> {
  return (yield* findHeading(parts, run)) !== undefined;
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
    yield* put(addToastError(heading + error));
  }
}
