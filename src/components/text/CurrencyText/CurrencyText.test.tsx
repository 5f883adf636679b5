import { act, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import {
  currenciesMapHandler,
  CurrencyType,
  setCurrentCurrencyType,
  type CurrencyState,
} from '#/state/currency';
import { clearGlobalFetchStates } from '#/state/framework';
import { resetAccount } from '#/state/framework/store/accountReset';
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

it.each<[string, string, CurrencyFigure, CurrencyState]>([
  ['an amount of 0', '0,00 ₽', { amount: 0 }, inRoubles],
  ['an unknown amount', '-', { amount: undefined, sign: true }, inRoubles],
  ['an amount that is not a number', '-', { amount: Number.NaN }, inRoubles],
  ['an amount converted to dollars', '100,00 $', { amount: 9000 }, usd({ usd: 90 })],
  ['an amount without a dollar rate', '9 000,00 ₽', { amount: 9000 }, usd({ eur: 90 })],
  ['an amount with a dollar rate of 0', '9 000,00 ₽', { amount: 9000 }, usd({ usd: 0 })],
  ['a loss given in dollars', '-1 500,00 $', { values: { usd: -1500 }, sign: true }, usd()],
  [
    'a profit given in dollars, whatever the amount in roubles',
    '+1 500,00 $',
    { values: { usd: 1500 }, amount: 7, sign: true },
    usd({ usd: 90 }),
  ],
  ['a profit too small to be seen', '0,00 $', { values: { usd: 0.00005 }, sign: true }, usd()],
  ['a rate', '+12,34 %', { values: { usd: 0.1234 }, percent: true, sign: true }, usd()],
  ['figures without one in dollars', '-', { values: {}, amount: 7 }, usd()],
  ['unknown figures', '-', { values: undefined, amount: 7 }, usd()],
])('shows %s as %s', (_, text, figure, state) => {
  expect(getCurrencyText(figure, state).replaceAll('\u00A0', ' ')).toBe(text);
});

it('never shows a rouble amount in a currency without its rate', async () => {
  let sendRates = () => {};
  const hold = new Promise<void>((resolve) => {
    sendRates = resolve;
  });
  platform.current.interfere(RATES, { hold, times: 1 });
  const { dispatch } = await renderScreen({}, <CurrencyText amount={8000} />);
  dispatch(setCurrentCurrencyType(CurrencyType.USD));
  expect(screen.getByText('8 000,00 ₽')).toBeOnTheScreen();
  act(sendRates);
  expect(await screen.findByText('100,00 $')).toBeOnTheScreen();

  // The known rate stays in use when another investor signs in and new rates are refused.
  platform.current.interfere(RATES, { body: { status: 'error', error: 'Нет курсов', data: {} } });
  const rateRequests = () =>
    platform.current.requests.filter(({ path }) => path.includes('currencies'));
  dispatch(clearGlobalFetchStates());
  dispatch(resetAccount());
  dispatch(currenciesMapHandler.fetchUpdate());
  await eventually(() => rateRequests().length > 1);
  await act(() => answered(rateRequests().at(-1)));
  expect(screen.getByText('100,00 $')).toBeOnTheScreen();
});

it('fits nine digits on one line, in letters hardly smaller than necessary', async () => {
  const lineWidth = 240;
  // The width of the text below in the app's font, as a multiple of the font size.
  const relativeWidth = 8.54;
  await renderScreen(
    {},
    <CurrencyText amount={987654321.98} line={{ width: lineWidth, fontSize: 32 }} />,
  );
  const { fontSize } = StyleSheet.flatten(screen.getByText('987 654 321,98 ₽').props.style);
  const width = fontSize * MAX_FONT_SCALE * relativeWidth;
  expect(width).toBeLessThan(lineWidth);
  expect(width).toBeGreaterThan(lineWidth - 30);
});
