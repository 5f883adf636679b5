import type { UnknownAction } from 'redux';

import { log } from '#/log';

import { createType, objectHandler, onEvery, put, select, type Step } from '../framework';

import { selectPosition, type OnboardingSequenceState, type TourSteps } from './position';

export type OnboardingSequenceConfig = TourSteps & {
  /** Tells the platform which steps are completed. The tour doesn't wait for the answer. */
  apiMarkAsComplete?: { submit(values: { keys: readonly string[] }): UnknownAction };
  /** Logs a line for every action. */
  debug?: boolean;
};

const getInitial = (): OnboardingSequenceState => ({
  currentStepKey: undefined,
  isOpen: false,
  completed: false,
});

/** A tour: where it stands, and the actions that lead through it. */
export function onboardingSequenceHandler(
  prefix: string,
  name: string,
  config: OnboardingSequenceConfig,
) {
  const { steps, apiMarkAsComplete, completeStepsSelector } = config;
  const { selector, update, reducer, reducerInfo } = objectHandler(prefix, name, getInitial);
  const { indexOf, ...position } = selectPosition(config, selector);

  const typeOf = (verb: string) => createType(prefix, `${verb}_${name}`);
  const OPEN_ACTION = typeOf('OPEN');
  const CLOSE_ACTION = typeOf('CLOSE');
  const NEXT_ACTION = typeOf('NEXT');
  const PREV_ACTION = typeOf('PREV');
  const COMPLETE_ACTION = typeOf('COMPLETE');
  const RESET_ACTION = typeOf('RESET');
  const creatorOf = (type: string) => (value?: unknown) => ({ type, value });
  const close = creatorOf(CLOSE_ACTION);

  function debug(suffix: string) {
    if (config.debug) {
      log.debug(`ONBOARDING ${prefix.toUpperCase()}/${name.toUpperCase()} ${suffix}`);
    }
  }

  function* report(keys: readonly string[]): Step {
    if (apiMarkAsComplete) {
      yield* put(apiMarkAsComplete.submit({ keys }));
    }
  }

  function* openTask(): Step {
    debug('open');
    const completed = (yield* select(completeStepsSelector)) ?? [];
    const isOver = completed.length > 0 && steps.every((step) => completed.includes(step));
    yield* put(update(isOver ? { isOpen: false, completed: true } : { isOpen: true }));
  }

  /** Whether a press was meant for another step: the investor may press twice before the next step is drawn. */
  const isLate = ({ value: step }: { value?: unknown }, index: number) =>
    step !== undefined && step !== steps[index];

  function* nextTask(press: { value?: unknown }): Step {
    debug('move to next');
    const index = Math.max(yield* select(indexOf), 0);
    if (isLate(press, index)) {
      return;
    }
    const next = steps[index + 1];
    if (next !== undefined) {
      yield* put(update({ currentStepKey: next }));
    } else {
      yield* put(update({ completed: true }));
      yield* put(close());
    }
    yield* report(steps.slice(index, index + 1));
  }

  function* prevTask(press: { value?: unknown }): Step {
    debug('move to prev');
    const index = yield* select(indexOf);
    const previous = steps[index - 1];
    if (previous !== undefined && !isLate(press, index)) {
      yield* put(update({ currentStepKey: previous }));
    }
  }

  /** Ends the tour and marks all its steps as completed. An investor who left it early must not see it again. */
  function* completeTask(): Step {
    debug('mark as completed');
    yield* put(update({ currentStepKey: undefined, completed: true }));
    yield* report(steps);
    yield* put(update({ isOpen: false }));
  }

  function* closeTask(): Step {
    debug('close');
    yield* completeTask();
  }

  return {
    OPEN_ACTION,
    CLOSE_ACTION,
    NEXT_ACTION,
    PREV_ACTION,
    COMPLETE_ACTION,
    selector,
    ...position,
    configSelector: () => config,
    open: creatorOf(OPEN_ACTION),
    close,
    /** Leads on. With the step that the investor has seen, nothing happens if the tour has left that one already. */
    next: creatorOf(NEXT_ACTION),
    prev: creatorOf(PREV_ACTION),
    complete: creatorOf(COMPLETE_ACTION),
    reset: creatorOf(RESET_ACTION),
    reducer,
    reducerInfo,
    effects: [
      onEvery(OPEN_ACTION, openTask),
      onEvery(CLOSE_ACTION, closeTask),
      onEvery(NEXT_ACTION, nextTask),
      onEvery(PREV_ACTION, prevTask),
      onEvery(COMPLETE_ACTION, completeTask),
      onEvery(RESET_ACTION, () => put(update())),
    ],
  };
}

export type OnboardingSequenceHandler = ReturnType<typeof onboardingSequenceHandler>;
