import { useState } from 'react';
import { View } from 'react-native';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { Text } from '#/components/text/Text/Text';
import { appVersion, gitHash } from '#/platform/appBuild';
import { appStateHandler } from '#/state/app';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { useInterval } from '#/utils/useInterval';
import { useTimeout } from '#/utils/useTimeout';

import { styleBuilder } from './styles';

const PHRASES = [
  'Загрузка данных',
  'Подбираем картинки',
  'Поиск шрифтов',
  'Настройка связи',
  'Соединение',
  'Проверка обновлений',
  'Гладим котиков',
] as const;

const DOTS = 3;

const APOLOGY =
  'К сожалению, приложению не удается быстро подключиться к серверу и получить необходимые данные. ' +
  'Пожалуйста, подождите или попробуйте позже. Если вы так и не смогли войти в приложение, пожалуйста, ' +
  'обратитесь в службу поддержки Tolvaro.';

const drawPhrase = () => PHRASES[Math.round(Math.random() * (PHRASES.length - 1))] ?? PHRASES[0];

const options = { selectors: { state: appStateHandler.selector } } satisfies ConnectOptions;

function Loader({ state }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const [isVisible, setVisible] = useState(false);
  const [isLate, setLate] = useState(false);
  const [dotStep, setDotStep] = useState(1);
  const [phrase, setPhrase] = useState<string>(PHRASES[0]);
  useTimeout(() => setVisible(true), 250);
  useTimeout(() => setLate(true), 10_000);
  useInterval(() => setDotStep((step) => (step + 1) % DOTS), 500);
  useInterval(() => setPhrase(drawPhrase()), 1500);

  const attempt = state.loadingAttemptNumber;
  return (
    <View style={styles.page}>
      {isVisible && (
        <>
          <ContentLoader />
          <Text style={styles.phrase} accessibilityLabel={phrase}>
            {phrase + '.'.repeat(dotStep + 1)}
            {/* Invisible dots keep the phrase in its place while the visible ones come and go. */}
            <Text style={styles.restOfDots}>{'.'.repeat(DOTS - 1 - dotStep)}</Text>
          </Text>
          {attempt > 1 && <Text style={styles.attempt}>Попытка подключения: {attempt}</Text>}
          {isLate && <Text style={styles.apology}>{APOLOGY}</Text>}
          {isLate && (
            <View style={styles.build}>
              <Text style={styles.buildLine}>App version: {appVersion() || 'n/a'}</Text>
              <Text style={styles.buildLine}>Hash: {gitHash() || 'n/a'}</Text>
            </View>
          )}
        </>
      )}
    </View>
  );
}

/** Shown while the app starts. Its texts come after a moment, so that a quick start shows none. */
export const SmartPersonalLoaderScreen = connectFunctionalComponent(Loader, options);
