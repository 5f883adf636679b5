import type { Selector, StoreState } from '../framework';

export type OnboardingSequenceState = {
  /** The step that the investor has moved to. If it is missing, the tour shows the first step that isn't completed. */
  currentStepKey?: string;
  isOpen: boolean;
  /** True once the tour is over for this investor, even if the platform hasn't saved that yet. */
  completed: boolean;
};

export type TourSteps = {
  /** The steps in the order in which they are shown. */
  steps: readonly string[];
  /** The steps that the platform counts as completed. */
  completeStepsSelector: Selector<readonly string[] | null | undefined>;
};

/** The index of the step to show, or -1 if there is none. */
function getCurrentStepIndex(
  { steps }: Pick<TourSteps, 'steps'>,
  { currentStepKey, completed: isOver }: OnboardingSequenceState,
  completed: readonly string[] = [],
): number {
  if (isOver) {
    return -1;
  }
  return currentStepKey
    ? steps.indexOf(currentStepKey)
    : steps.findIndex((step) => !completed.includes(step));
}

/** Selectors for where a tour stands. They use its record and the steps that the platform counts as completed. */
export function selectPosition(config: TourSteps, selector: Selector<OnboardingSequenceState>) {
  const { steps, completeStepsSelector } = config;
  const last = steps.length - 1;
  const isOver = (state: StoreState) => selector(state).completed;
  const indexOf = (state: StoreState) =>
    getCurrentStepIndex(config, selector(state), completeStepsSelector(state) ?? []);

  function isCompletedSelector(state: StoreState) {
    const completed = completeStepsSelector(state) ?? [];
    return isOver(state) || steps.every((step) => completed.includes(step));
  }

  return {
    /** The index of the step to show, or -1 if there is none. */
    indexOf,
    currentStepSelector: (state: StoreState) =>
      isCompletedSelector(state) ? undefined : steps[indexOf(state)],
    allowNextSelector: (state: StoreState) => !isOver(state) && indexOf(state) < last,
    allowPrevSelector: (state: StoreState) => indexOf(state) > 0,
    isOpenSelector: (state: StoreState) => selector(state).isOpen,
    isLastStepSelector: (state: StoreState) => !isOver(state) && indexOf(state) === last,
    isCompletedSelector,
    currentStepIndexSelector: (state: StoreState) => (isOver(state) ? last : indexOf(state)),
  };
}
