import { useEffect, type ReactNode } from 'react';
import type { UnknownAction } from 'redux';

import { useCalm, useDisturbance } from '#/components/windows/NativeWindow/useCalm';
import {
  OnboardingWindow,
  type OnboardingWindowProps,
} from '#/components/windows/OnboardingWindow/OnboardingWindow';
import { useNavigate, type RouteName, type RouteParams } from '#/navigation/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import { appStateHandler } from '#/state/app';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  getTour,
  onboardingHandler,
  type OnboardingSequenceHandler,
  type OnboardingStepKey,
} from '#/state/onboarding';

export type OnboardingSequenceProps = Pick<
  OnboardingWindowProps,
  'title' | 'targetRect' | 'spotMargin' | 'block' | 'welcome'
> & {
  stepKey: OnboardingStepKey;
  content: ReactNode;
  /** What the step explains; drawn in place. */
  children?: ReactNode;
  /** Where the next step is, unless on the same screen. */
  hrefNext?: RouteName;
  routeParamsNext?: RouteParams;
  hrefPrev?: RouteName;
  routeParamsPrev?: RouteParams;
};

type SelectorName = keyof OnboardingSequenceHandler & `${string}Selector`;

const ofTour =
  <Name extends SelectorName>(name: Name) =>
  (state: StoreState) =>
    getTour(state)[name](state) as ReturnType<OnboardingSequenceHandler[Name]>;

const options = {
  selectors: {
    account: infoHandler.selector,
    onboarding: onboardingHandler.selector,
    tour: getTour,
    isWelcomed: (state: StoreState) => appStateHandler.selector(state).isWelcomed,
    isOpen: ofTour('isOpenSelector'),
    currentStepKey: ofTour('currentStepSelector'),
    currentStepIndex: ofTour('currentStepIndexSelector'),
    allowNextStep: ofTour('allowNextSelector'),
    allowPrevStep: ofTour('allowPrevSelector'),
    isLastStep: ofTour('isLastStepSelector'),
  },
  // The tour's own, whichever it is.
  dispatch: { send: (action: UnknownAction) => action },
  fetch: { infoHandler, accountHandler, onboardingHandler },
} satisfies ConnectOptions;

type Props = OnboardingSequenceProps & BoundProps<typeof options>;

/** Until it is known whose tour it is, or that nobody can tell, and which steps are completed, there is none. */
const isTourKnown = ({ account, onboarding, fetchingReady, load }: Props) =>
  fetchingReady || Boolean(onboarding?.steps && (account || load.state === 'failed'));

function Sequence(props: Props) {
  const { stepKey, tour, send, allowNextStep, allowPrevStep, isLastStep } = props;
  const isReady = isTourKnown(props);
  useEffect(() => {
    if (isReady) {
      send(tour.open());
    }
  }, [isReady, send, tour]);

  const navigate = useNavigate();
  function goOn() {
    send(tour.next());
    if (props.hrefNext) {
      navigate(props.hrefNext, props.routeParamsNext);
    }
  }
  function goBack() {
    send(tour.prev());
    if (props.hrefPrev) {
      navigate(props.hrefPrev, props.routeParamsPrev);
    }
  }

  // What the app still has to ask may open at any moment, and needs a moment to open once nothing else is to come.
  useDisturbance(!props.isWelcomed);
  const isCalm = useCalm() && props.isWelcomed;
  const stepsCount = tour.configSelector().steps.length;
  const isOnly = stepsCount === 1;
  return (
    <OnboardingWindow
      isOpen={isReady && isCalm && props.isOpen && props.currentStepKey === stepKey}
      isUnasked
      title={props.title}
      content={props.content}
      targetRect={props.targetRect}
      spotMargin={props.spotMargin}
      block={props.block}
      welcome={props.welcome}
      hidePrev={isOnly}
      allowPrev={allowPrevStep}
      allowNext={allowNextStep || isLastStep}
      nextAsComplete={isLastStep || isOnly}
      allowComplete={!isLastStep && !isOnly}
      showNavigationProgress
      currentStepIndex={props.currentStepIndex}
      stepsCount={stepsCount}
      onNext={goOn}
      onPrev={goBack}
      onClose={() => send(tour.close())}
      onComplete={() => send(tour.complete())}
    >
      {props.children}
    </OnboardingWindow>
  );
}

/** Makes an element of a screen a step of the tour that suits the investor's account. */
export const OnboardingSequence = connectFunctionalComponent(Sequence, options);
