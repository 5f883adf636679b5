import { registerRootComponent } from 'expo';
import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';

import type { AutoInvestSettings } from '#/api/autoinvest';
import type { AccountData, AccountInfo } from '#/api/profileAccount';
import { Text } from '#/components/text/Text/Text';
import { AutoInvestmentProForm } from '#/containers/autoinvest/ProSettingsForm/AutoInvestmentProForm';
import { accountHandler, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { autoInvestInfoHandler, autoInvestSettingsHandler } from '#/state/autoinvest';
import { buildStore } from '#/state/framework/buildStore';
import { investorRegistry } from '#/state/investorRegistry';
import { onboardingHandler, OnboardingStepKey } from '#/state/onboarding';
import { registry } from '#/state/registry';
import { buildDefaultFontStyle } from '#/theme';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import { middleRound } from '../tools/benchmark';

const ROUNDS = 21;

/** Browsers measure too coarsely for a single drawing. */
const DRAWINGS = 10;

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

const RATINGS = [
  {
    group: 'all',
    records: ALL_AVAILABLE_RATINGS.map((rating) => ({
      rating,
      min_interest_rate: 0.15,
      max_interest_rate: 0.2,
      pd: 0.02,
    })),
  },
];

const LOADED = { status: 'OK', ready: true, fetching: false };

const { store } = buildStore(
  { ...registry, ...investorRegistry },
  {},
  { readEntry: async () => null, writeEntry: async () => undefined },
);

/** What the app has loaded long before an investor comes to this form. */
const KNOWN = [
  autoInvestSettingsHandler.update({ data: SETTINGS, ...LOADED }),
  autoInvestInfoHandler.update({ data: RATINGS, ...LOADED }),
  infoHandler.update({ data: { account_type: AccountType.Premium } as AccountInfo, ...LOADED }),
  accountHandler.update({
    data: { balance: { total: 500_000, safe: 0 } } as AccountData,
    ...LOADED,
  }),
  onboardingHandler.update({ data: { steps: Object.values(OnboardingStepKey) }, ...LOADED }),
];
KNOWN.forEach((action) => store.dispatch(action));

const plain = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  text: { ...buildDefaultFontStyle('400'), flex: 1, fontSize: 12, textAlign: 'center' },
});

const PlainRows = () =>
  ALL_AVAILABLE_RATINGS.map((rating) => (
    <View key={rating} style={plain.row}>
      <Text style={plain.text}>{rating}</Text>
      <Text style={plain.text}>2,00 %</Text>
      <Text style={plain.text}>10 000 ₽</Text>
      <Text style={plain.text}>11% - 35%</Text>
      <Text style={plain.text}>12М</Text>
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

  async function sumOf(Content: ComponentType): Promise<number> {
    let sum = 0;
    for (let drawing = 0; drawing < DRAWINGS; drawing += 1) {
      sum += await timeOf(Content);
    }
    return sum;
  }

  return middleRound(ROUNDS, async () => ({
    ours: await sumOf(ProForm),
    baseline: await sumOf(PlainRows),
  }));
};
