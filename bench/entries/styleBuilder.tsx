import { registerRootComponent } from 'expo';
import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND,
  COLOR_BACKGROUND__THEMED,
  COLOR_TITLE_ACTIVE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

import { middleRound } from '../tools/benchmark';

const ROUNDS = 101;

const COMPONENTS = Array.from({ length: 200 }, (_, index) => index);

const row = { flexDirection: 'row', alignItems: 'center', padding: 12 } as const;
const title = { ...buildDefaultFontStyle('500'), fontSize: 16, lineHeight: 20 };

const styleBuilder = createStyleBuilder({
  row: { ...row, backgroundColor: COLOR_BACKGROUND__THEMED },
  title: { ...title, color: COLOR_TITLE_ACTIVE__THEMED },
});

const plain = StyleSheet.create({
  row: { ...row, backgroundColor: COLOR_BACKGROUND },
  title: { ...title, color: COLOR_TITLE_ACTIVE },
});

function ThemedRow() {
  const styles = styleBuilder.use();
  return (
    <View style={styles.row}>
      <Text style={styles.title}>Заём</Text>
    </View>
  );
}

function PlainRow() {
  return (
    <View style={plain.row}>
      <Text style={plain.title}>Заём</Text>
    </View>
  );
}

type ScreenProps = { Row: ComponentType; onDrawn: (time: number) => void };

function Screen({ Row, onDrawn }: ScreenProps) {
  // eslint-disable-next-line react/purity -- drawing begins here
  const start = performance.now();
  useLayoutEffect(() => onDrawn(performance.now() - start));
  return COMPONENTS.map((index) => <Row key={index} />);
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

registerRootComponent(Stage);

globalThis.measure = async () => {
  const show = await mounted;

  async function timeOf(Row: ComponentType): Promise<number> {
    const time = await new Promise<number>((onDrawn) => show({ Row, onDrawn }));
    show();
    // Waits until the screen is gone, so that the next one is drawn from nothing.
    await new Promise((resolve) => setTimeout(resolve));
    return time;
  }

  return middleRound(ROUNDS, async () => ({
    ours: await timeOf(ThemedRow),
    baseline: await timeOf(PlainRow),
  }));
};
