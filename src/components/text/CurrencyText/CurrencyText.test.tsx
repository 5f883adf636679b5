import { act, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import {
  currenciesMapHandler,
  CurrencyType,
  setCurrentCurrencyType,
  type CurrencyState,
} from '#/state/currency';
import { clearGlobalFetchStates } from '#/state/framework';
import { resetAccount } from '#/state/framework/accountReset';
import { renderScreen } from '#test/renderScreen';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { MAX_FONT_SCALE } from '../Text/Text';

import { CurrencyText } from './CurrencyText';
import { getCurrencyText, type CurrencyFigure } from './getCurrencyText';

const platform = useSandbox();
useLog();

const RATES = 'GET /invest/api/public/currencies';

const usd = (converterMap?: CurrencyState['converterMap']): CurrencyState => ({
  currencyType: CurrencyType.USD,
  converterMap,
});

const inRoubles = { currencyType: CurrencyType.RUB };

it.each<[string, CurrencyFigure, CurrencyState]>([
  ['0,00 ₽', { amount: 0 }, inRoubles],
  ['-', { amount: undefined, sign: true }, inRoubles],
  ['-', { amount: Number.NaN }, inRoubles],
  ['100,00 $', { amount: 9000 }, usd({ usd: 90 })],
  ['9 000,00 ₽', { amount: 9000 }, usd({ eur: 90 })],
  ['9 000,00 ₽', { amount: 9000 }, usd({ usd: 0 })],
  ['-1 500,00 $', { values: { usd: -1500 }, sign: true }, usd()],
  ['+1 500,00 $', { values: { usd: 1500 }, amount: 7, sign: true }, usd({ usd: 90 })],
  ['0,00 $', { values: { usd: 0.00005 }, sign: true }, usd()],
  ['+12,34 %', { values: { usd: 0.1234 }, percent: true, sign: true }, usd()],
  ['-', { values: {}, amount: 7 }, usd()],
  ['-', { values: undefined, amount: 7 }, usd()],
])('shows %s for %j', (text, figure, state) => {
  expect(getCurrencyText(figure, state).replaceAll('\u00A0', ' ')).toBe(text);
});

it('never shows a rouble amount in a currency without its rate', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => {
    release = resolve;
  });
  platform.current.interfere(RATES, { hold, times: 1 });
  const { dispatch } = await renderScreen({}, <CurrencyText amount={8000} />);
  dispatch(setCurrentCurrencyType(CurrencyType.USD));
  expect(screen.getByText('8 000,00 ₽')).toBeOnTheScreen();
  act(release);
  expect(await screen.findByText('100,00 $')).toBeOnTheScreen();

  // Neither a refusal, nor another investor on the phone changes what it is shown in.
  platform.current.interfere(RATES, { body: { status: 'error', error: 'Нет курсов', data: {} } });
  const seen = () => platform.current.requests.filter(({ path }) => path.includes('currencies'));
  dispatch(clearGlobalFetchStates());
  dispatch(resetAccount());
  dispatch(currenciesMapHandler.fetchUpdate());
  await eventually(() => seen().length > 1);
  await act(() => answered(seen().at(-1)));
  expect(screen.getByText('100,00 $')).toBeOnTheScreen();
});

it('keeps nine digits to one line, in letters hardly smaller than need be', async () => {
  // In the app's font, in parts of its size.
  const length = 8.54;
  await renderScreen(
    {},
    <CurrencyText amount={987654321.98} line={{ width: 240, fontSize: 32 }} />,
  );
  const { fontSize } = StyleSheet.flatten(screen.getByText('987 654 321,98 ₽').props.style);
  const taken = fontSize * MAX_FONT_SCALE * length;
  expect(taken).toBeLessThan(240);
  expect(taken).toBeGreaterThan(210);
});
