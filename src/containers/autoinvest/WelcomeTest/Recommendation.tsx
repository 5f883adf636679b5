/*
 * Shows the outcome of the welcome test and lets the investor connect the recommended strategy,
 * choose one by hand or finish. The recommendation comes from the onboarding data, and its title
 * and description from the list of strategies. It is held back while answers are being sent or
 * data is loading, and after a failure. The first two ways out run through leave, which a shared
 * ref limits to one run.
 */
import { useRef } from 'react';
import { Image } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { FeatureCard } from '#/components/buttons/FeatureCard/FeatureCard';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { navigate } from '#/routing/navigate';
import {
  autoInvestHandler,
  autoInvestStrategiesInfoHandler,
  connectStrategyHandler,
} from '#/state/autoinvest';
import { sendSimpleEvent } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { onboardingHandler } from '#/state/onboarding';

import { styles } from './styles';

/**
 * In React Native, requiring an image gives a number that stands for the bundled asset, hence the
 * cast.
 */
const LAMP = require('#/img/recommendation-lamp.png') as number;

const options = {
  selectors: {
    onboarding: onboardingHandler.selector,
    strategies: autoInvestStrategiesInfoHandler.selector,
    /** True if the recommendation couldn't be loaded again, so that it may still be that of an earlier test. */
    isOutdated: onboardingHandler.isError,
    isConnecting: autoInvestHandler.formBusy,
  },
  dispatch: { sendSimpleEvent, connectStrategy: connectStrategyHandler.action },
  fetch: { onboarding: onboardingHandler, strategies: autoInvestStrategiesInfoHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** Why the answers weren't accepted. */
  error: string | null | undefined;
  /**
   * True while the answers are being sent. The onboarding data may still hold an older
   * recommendation at that time.
   */
  isBusy: boolean;
  /**
   * Called by the button that connects a strategy; the other two buttons call onClose.
   */
  onComplete: () => void;
  onClose: () => void;
  disableManualSelection?: boolean;
};

function Result(props: Props) {
  const { onboarding, strategies, isOutdated, isConnecting, load, error, isBusy } = props;
  const isWaiting = isBusy || load.isFetching;
  // All three conditions are needed. If an earlier test left a recommendation and the new answers
  // were refused, error is set, so strategy stays undefined and the old advice isn't shown.
  const isKnown = !isWaiting && !error && !isOutdated;
  const strategy = isKnown ? onboarding?.recommended_strategy : undefined;
  // Without a matching entry only the card is left out. The strategy can still be connected, since
  // the button depends on strategy and not on info.
  const info = strategies?.find((one) => one.strategy === strategy);

  // A second quick press would come before the flow has closed, and close the next screen.
  const isLeft = useRef(false);
  // The mark is set before anything else, and in a ref rather than in state, so that a second
  // press sees it without waiting for a render. The flow is closed before the navigation, so the
  // strategies open after it.
  const leave = (close: () => void) => {
    isLeft.current = true;
    props.sendSimpleEvent('investor--welcome-test-done');
    close();
    navigate('autoinvest-strategies');
  };
  // Checks the mark itself because leave doesn't. The strategy is sent after leaving, so its
  // progress isn't awaited here.
  const connect = () => {
    if (strategy && !isLeft.current) {
      leave(props.onComplete);
      props.connectStrategy(strategy);
    }
  };
  // A refusal appears as the form's alert, without a retry, as loading again wouldn't send the
  // answers. The retry is for failed loads only. The link at the end calls onClose directly, so it
  // neither sends the event nor opens the strategies.
  return (
    <>
      <FormAlert error={error} />
      {isWaiting && <ContentLoader />}
      {!isWaiting && !error && (isOutdated || load.state === 'failed') && (
        <LoadFailure onRetry={load.reload} />
      )}
      {info && (
        <FeatureCard
          color="#FFF"
          icon={<Image source={LAMP} style={styles.lamp} />}
          iconSize={64}
          title={`Рекомендация по стратегии: ${info.title}`}
          isTitleWhole
          description={info.description}
          descriptionAsHtml
        />
      )}
      <ButtonsList vertical wide>
        <Button
          text="Подключить стратегию"
          disabled={!strategy && !isWaiting}
          loading={isWaiting || isConnecting}
          onClick={connect}
        />
        {!props.disableManualSelection && (
          <Button
            outlined
            text="Выбрать вручную"
            loading={isBusy}
            onClick={() => !isLeft.current && leave(props.onClose)}
          />
        )}
        <Button type="link" text="Завершить без подключения" onClick={props.onClose} />
      </ButtonsList>
    </>
  );
}

/** The last step of the welcome test: the strategy that the platform recommends, and a button that connects it. */
export const Recommendation = connectFunctionalComponent(Result, options);
