import { registerRootComponent } from 'expo';
import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react';
import { Text, View } from 'react-native';
import { Provider } from 'react-redux';

import type { AutoInvestSettings } from '#/api/autoinvest';
import { AutoInvestmentProForm } from '#/containers/autoinvest/ProSettingsForm/AutoInvestmentProForm';
import { autoInvestSettingsHandler } from '#/state/autoinvest';
import { buildStore } from '#/state/framework/buildStore';
import { registry } from '#/state/registry';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import { middleRound } from '../tools/benchmark';

const ROUNDS = 41;

const SETTINGS = {
  enabled: true,
  values: {
    risk_level: ['AAA+', 'C'],
    interest_rate_level: [0, 0],
    duration: [1, 0],
    rating_limits: ALL_AVAILABLE_RATINGS.map((rating) => ({
      rating,
      max_part: 0.02,
      max_amount: 10_000,
      max_duration: 12,
      interest_rate_level: [0.11, 0.35],
    })),
  },
} as unknown as AutoInvestSettings;

const { store } = buildStore(
  registry,
  {},
  { readEntry: async () => null, writeEntry: async () => undefined },
);
store.dispatch(
  autoInvestSettingsHandler.update({ status: 'OK', data: SETTINGS, ready: true, fetching: false }),
);

const PlainRows = () =>
  ALL_AVAILABLE_RATINGS.map((rating) => (
    <View key={rating}>
      <Text>{rating}</Text>
      <Text>2,00 %</Text>
      <Text>10 000 ₽</Text>
      <Text>11% - 35%</Text>
      <Text>12М</Text>
    </View>
  ));

const ProForm = () => <AutoInvestmentProForm initialValues={SETTINGS.values} />;

type ScreenProps = { Content: ComponentType; onDrawn: (time: number) => void };

function Screen({ Content, onDrawn }: ScreenProps) {
  // eslint-disable-next-line react/purity -- drawing begins here
  const [start] = useState(() => performance.now());
  useLayoutEffect(() => {
    // The form is drawn in a second step, once its values are there, but before the browser shows anything.
    queueMicrotask(() => onDrawn(performance.now() - start));
  }, [onDrawn, start]);
  return <Content />;
}

type Show = (screen?: ScreenProps) => void;

let mount: (show: Show) => void;
const mounted = new Promise<Show>((resolve) => {
  mount = resolve;
});

function Stage() {
  const [screen, setScreen] = useState<ScreenProps>();
  useEffect(() => mount(setScreen), []);
  return screen && <Screen {...screen} />;
}

registerRootComponent(() => (
  <Provider store={store}>
    <Stage />
  </Provider>
));

globalThis.measure = async () => {
  const show = await mounted;

  async function timeOf(Content: ComponentType): Promise<number> {
    const time = await new Promise<number>((onDrawn) => show({ Content, onDrawn }));
    show();
    // Waits until the screen is gone, so that the next one is drawn from nothing.
    await new Promise((resolve) => setTimeout(resolve, 20));
    return time;
  }

  return middleRound(ROUNDS, async () => ({
    ours: await timeOf(ProForm),
    baseline: await timeOf(PlainRows),
  }));
};
