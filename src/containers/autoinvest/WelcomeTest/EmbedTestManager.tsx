import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { log } from '#/log';
import { isProduction } from '#/platform/buildKind';
import { openAddress } from '#/platform/openAddress';
import { WebView } from '#/platform/WebView';
import type { WebViewHandle } from '#/platform/webViewTypes';
import { COLOR_OFF_WHITE__THEMED, useThemeContext } from '#/theme';

import { addressOf, FIRST_SCRIPT, receiveTestEvent, setPropsScript } from './embedProtocol';
import { styles } from './styles';

type Props = {
  /** The id of the test on the platform's site. */
  testId: string;
  showQuestionsIndividually?: boolean;
  /** The question to show, counted from 0. */
  currentQuestionIndex?: number;
  /** Asks the page for its narrow layout. */
  shrinkContainer?: boolean;
  onNextQuestionClick?: (index: number) => void;
  onAnswersSubmit?: (config: unknown, values: Readonly<Record<string, unknown>>) => void;
  /** Called when the page is loaded again. The answers that it had are gone then. */
  onReload?: () => void;
};

const FIRST_HEIGHT = 300;

function EmbedTest({
  testId,
  onNextQuestionClick,
  onAnswersSubmit,
  onRetry,
  ...shown
}: Props & { onRetry: () => void }) {
  const { theme, choose } = useThemeContext();
  const backgroundColor = choose(COLOR_OFF_WHITE__THEMED);
  const { showQuestionsIndividually, currentQuestionIndex, shrinkContainer } = shown;
  const testProps = {
    showQuestionsIndividually,
    currentQuestionIndex,
    shrinkContainer,
    useMobileAppStyles: true,
    backgroundColor,
    theme,
  };
  const page = useRef<WebViewHandle>(null);
  const windowWidth = useWindowDimensions().width;
  const [width, setWidth] = useState(windowWidth);
  const [height, setHeight] = useState(FIRST_HEIGHT);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // A new address would load the page again, and the answers in it would be lost.
  const [address] = useState(() => addressOf(testId, testProps));

  // The page hears only of changes. If it also heard of its new height, it might report the next one, and so on.
  const script = setPropsScript(testProps);
  useEffect(() => page.current?.injectScript(script), [script]);

  const begin = useEffectEvent(() => {
    setState('loaded');
    page.current?.injectScript(script);
  });

  if (state === 'failed') {
    return <LoadFailure onRetry={onRetry} />;
  }
  return (
    <View style={styles.test} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <WebView
        ref={page}
        testID="Вопросы теста"
        address={address}
        firstScript={FIRST_SCRIPT}
        onMessage={(text) =>
          receiveTestEvent(text, testId, {
            initialized: begin,
            scrollHeightChanged: setHeight,
            nextQuestionClicked: onNextQuestionClick,
            responseSubmitted: onAnswersSubmit,
          })
        }
        // The page may have reported its start before its messages could be heard.
        onLoad={() => state === 'loading' && begin()}
        onError={(error) => {
          log.error('[EmbedTestManager:WebView.error]', error);
          setState('failed');
        }}
        onLink={openAddress}
        scrollEnabled={false}
        sharesCookies
        cached={isProduction()}
        // Some Android phones crash while a screen with a fully opaque web view slides in.
        style={{ width: Math.min(windowWidth, width), height, backgroundColor, opacity: 0.99 }}
      />
      {state === 'loading' && (
        <View style={[styles.cover, { backgroundColor }]}>
          <ContentLoader />
        </View>
      )}
    </View>
  );
}

/** Shows a test of the platform's site, and tells of the investor's progress in it. */
export function EmbedTestManager(props: Props) {
  const [attempt, setAttempt] = useState(1);
  return (
    <EmbedTest
      key={`${props.testId} ${attempt}`}
      {...props}
      onRetry={() => {
        setAttempt(attempt + 1);
        props.onReload?.();
      }}
    />
  );
}
