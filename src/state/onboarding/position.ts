import type { Selector, StoreState } from '../framework';

export type OnboardingSequenceState = {
  /** Where the investor has moved to; until then the first step counts that isn't completed yet. */
  currentStepKey?: string;
  isOpen: boolean;
  /** Over, whatever the platform has heard of it. */
  completed: boolean;
};

export type TourSteps = {
  /** In the order in which they are shown. */
  steps: readonly string[];
  /** The steps that the platform counts as completed. */
  completeStepsSelector: Selector<readonly string[] | null | undefined>;
};

/** The place of the step to show; -1 when there is none. */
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

/** Where a tour stands, by its record and by what the platform counts as completed. */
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
    /** Of the step to show; -1 when there is none. */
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
