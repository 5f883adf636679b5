import { useEffect, type ReactNode } from 'react';
import type { UnknownAction } from 'redux';

import { useCalm, useDisturbance } from '#/components/windows/NativeWindow/useCalm';
import {
  OnboardingWindow,
  type OnboardingWindowProps,
} from '#/components/windows/OnboardingWindow/OnboardingWindow';
import { useRouteOpener, type RouteName, type RouteParams } from '#/routing/navigate';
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
import { welcomeCalm } from '#/utils/calm';

type OnboardingSequenceProps = Pick<
  OnboardingWindowProps,
  'title' | 'targetRect' | 'spotMargin' | 'block' | 'welcome'
> & {
  stepKey: OnboardingStepKey;
  content: ReactNode;
  /** The element that the step explains. It is drawn with and without the tour. */
  children?: ReactNode;
  /** The screen with the next step, if it is another one. */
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
  // Sends an action of the tour. Each tour has its own actions, and the account decides which tour it is.
  dispatch: { send: (action: UnknownAction) => action },
  fetch: { infoHandler, accountHandler, onboardingHandler },
} satisfies ConnectOptions;

type Props = OnboardingSequenceProps & BoundProps<typeof options>;

/** The tour waits for the completed steps and the account to be loaded, but not for an account that can't be loaded. */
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

  const open = useRouteOpener();
  function goOn() {
    send(tour.next(stepKey));
    if (props.hrefNext) {
      open(props.hrefNext, props.routeParamsNext);
    }
  }
  function goBack() {
    send(tour.prev(stepKey));
    if (props.hrefPrev) {
      open(props.hrefPrev, props.routeParamsPrev);
    }
  }

  // After a start, the app may still ask the investor something. The tour waits for that, and for a moment more,
  // because the last of those windows may only be opening.
  useDisturbance(!props.isWelcomed, welcomeCalm);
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
