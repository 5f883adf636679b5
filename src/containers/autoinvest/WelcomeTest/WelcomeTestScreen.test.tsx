import { runInNewContext } from 'node:vm';

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import { InvestorWindows } from '#/navigation/InvestorWindows';
import { injectJavaScript, mounted } from '#/platform/__mocks__/react-native-webview';
import { isInFront, navigate, navigateBack } from '#/routing/navigate';
import { settings } from '#/settings';
import { autoInvestStrategiesInfoHandler } from '#/state/autoinvest';
import { onboardingHandler } from '#/state/onboarding';
import { welcomeTestModalHandler } from '#/state/tests';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { answered, useLog, useSandbox } from '#test/testStore';

import { evaluateNextShowTimeMs } from './evaluateNextShowTimeMs';
import { WelcomeTestScreen } from './WelcomeTestScreen';

const platform = useSandbox();
const lines = useLog();

const ID = 'investor-test-investment-strategy';
const ANSWERS = {
  what_strategy_you_like: 'mostly_risk_and_small_safe',
  what_interest_rate_you_expected: 'high_risk',
};

const page = () => screen.UNSAFE_getByType(NativeWebView).props;
const press = (text: string) => fireEvent.press(screen.getByText(text));
const button = (name: string) => screen.getByRole('button', { name });
const step = () => screen.getByRole('progressbar').props.accessibilityLabel as string;

const send = (id: string, data: unknown) =>
  act(
    () =>
      void page().onMessage({
        nativeEvent: { url: settings.platformAddress, data: JSON.stringify({ id, data }) },
      }),
  );
const tell = (eventName: string, payload?: object, id = ID) =>
  send('windowMessage', { scope: 'tq/tests', id, eventName, payload });
const next = () => tell('nextQuestionClicked', { currentQuestionIndex: 0 });
const answer = () => tell('responseSubmitted', { config: {}, values: ANSWERS });

/** Opens the test at its first question. */
async function start() {
  const app = await renderScreen(
    {},
    <Stack screens={{ 'tests-welcome-page': <WelcomeTestScreen /> }} />,
  );
  mounted.mockClear();
  injectJavaScript.mockClear();
  press('Пройти тест');
  return app;
}

const failure = () => screen.queryByText('Не удалось загрузить данные');

const sent = () => platform.current.requests.filter(({ path }) => path.endsWith('/welcome/v2'));

it('the page is loaded once for all questions, and hears of each change once', async () => {
  await start();
  const { source } = page();
  expect(source.uri).toMatch(/\/tests\/[\w-]+\/embed\?_c=\d{4}-\d\d-\d\d&props=%7B%22showQ/);
  const scripts = () => injectJavaScript.mock.calls.map(([script]) => script);
  const shownQuestions = () =>
    scripts().flatMap((script) => /"currentQuestionIndex":(\d)/.exec(script)?.[1] ?? []);
  tell('initialized');
  tell('scrollHeightChanged', { scrollHeight: 812 });
  expect(screen.getByTestId('Вопросы теста')).toHaveStyle({ height: 812 });
  tell('scrollHeightChanged');
  tell('scrollHeightChanged', { scrollHeight: 5 }, 'another-test');
  expect(screen.getByTestId('Вопросы теста')).toHaveStyle({ height: 812 });
  next();
  expect(shownQuestions()).toEqual(['0', '0', '1']);
  expect([mounted.mock.calls.length, page().source]).toEqual([1, source]);
  lines.length = 0;
  send('unheard', 1);
  expect(lines).toMatchObject([{ level: 'warning' }]);
});

it('a page that cannot be loaded is offered again, and begins with the first question', async () => {
  await start();
  screen.getByLabelText('Загрузка');
  act(() => void page().onError({ preventDefault: () => {}, nativeEvent: { code: -1009 } }));
  press('Повторить');
  next();
  act(() => void page().onHttpError({ nativeEvent: { statusCode: 503 } }));
  press('Повторить');
  expect(step()).toBe('Шаг 1 из 6');
  act(() => void page().onLoad());
  expect(screen.queryByLabelText('Загрузка')).toBeNull();
});

it('the last question is over when its answers come, and only a recommendation from them can be connected', async () => {
  const { onboarding } = platform.current.world.accounts[0];
  const { dispatch, until } = await start();
  for (const { fetch, ready } of [onboardingHandler, autoInvestStrategiesInfoHandler]) {
    dispatch(fetch());
    await act(() => until(ready));
  }
  for (let count = 0; count < 8; count += 1) {
    next();
  }
  expect([step(), sent().length]).toEqual(['Шаг 6 из 6', 0]);

  // The first account has had another recommendation before.
  expect(onboarding.recommended_strategy).toBe('balanced');
  const undo = platform.current.interfere('GET /invest/api/account/onboarding', { status: 500 });
  answer();
  expect([screen.queryByText(/Рекомендация/), failure()]).toEqual([null, null]);
  const again = await screen.findByText('Повторить');
  expect(failure()).toBeVisible();
  expect(button('Подключить стратегию')).toBeDisabled();
  undo();
  fireEvent.press(again);
  await screen.findByText('Рекомендация по стратегии: Агрессивная');
  expect(failure()).toBeNull();
  expect(button('Подключить стратегию')).toBeEnabled();
  expect(sent().map(({ body }) => body)).toEqual([ANSWERS]);
});

it('the page passes on its own messages, but none of a frame of another site in it', async () => {
  await start();
  const heard: string[] = [];
  const listeners: ((event: object) => void)[] = [];
  const window = { ReactNativeWebView: { postMessage: (text: string) => heard.push(text) } };
  runInNewContext(page().injectedJavaScriptBeforeContentLoaded, {
    window,
    console: {},
    location: { origin: 'https://platform.example' },
    postToApp: (id: string, data: unknown) => heard.push(`${id} ${String(data)}`),
    addEventListener: (type: string, listener: (event: object) => void) =>
      type === 'message' && listeners.push(listener),
  });
  for (const origin of ['https://platform.example', 'https://evil.example', 'null']) {
    listeners.forEach((listen) => listen({ origin, data: origin }));
  }
  expect(heard).toEqual(['windowMessage https://platform.example']);
});

it('the window still says that the answers were lost after the notice about the connection has covered it', async () => {
  const screens = { home: <InvestorWindows />, Network: <></> };
  const { dispatch } = await renderScreen({}, <Stack screens={screens} />);
  dispatch(welcomeTestModalHandler.open());
  fireEvent.press(await screen.findByText('Пройти тест'));
  platform.current.interfere('POST /invest/api/account/tests/welcome/v2', { lose: 'answer' });
  answer();
  const message = /^Непредвиденная ошибка/;
  await screen.findByText(message);
  act(() => void navigate('Network'));
  expect(screen.queryByText(message)).toBeNull();
  act(() => navigateBack());
  await screen.findByText(message);
});

it('whoever closes the window leaves for the identification, unless they have gone on before the answer', async () => {
  platform.current.world.accounts[0].stage = 21;
  const screens = { home: <InvestorWindows />, withdraw: <></>, qualification: <></> };
  const { dispatch } = await renderScreen({}, <Stack screens={screens} />);
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('GET /invest/api/qualification', { hold });
  dispatch(welcomeTestModalHandler.open());
  fireEvent.press(await screen.findByText('Закрыть'));
  act(() => void navigate('withdraw'));
  const find = () => platform.current.requests.find(({ path }) => path.endsWith('/qualification'));
  await waitFor(() => expect(find()).toBeDefined());
  release();
  await act(() => answered(find()));
  expect(isInFront('withdraw')).toBe(true);

  act(() => navigateBack());
  dispatch(welcomeTestModalHandler.open());
  fireEvent.press(await screen.findByText('Закрыть'));
  expect(isInFront('qualification')).toBe(true);
});

it('without accepted answers there is no recommendation', async () => {
  const refusal = { body: { status: 'error', error: 'Ответьте на все вопросы' } };
  platform.current.interfere('POST /invest/api/account/tests/welcome/v2', refusal);
  await start();
  answer();
  await screen.findByText('Ответьте на все вопросы');
  await waitFor(() => expect(button('Подключить стратегию')).toBeDisabled());
  expect([screen.queryByText(/Рекомендация/), failure()]).toEqual([null, null]);
});

it.each([
  [1, '2027-02-28'],
  [6, '2027-02-28'],
  [7, '2027-07-31'],
  [8, '2028-01-31'],
])('after %s refusals the test is offered again on %s', (times, date) => {
  jest.spyOn(Date, 'now').mockReturnValue(new Date(2027, 0, 31, 12).getTime());
  const offer = new Date(evaluateNextShowTimeMs(times));
  expect(offer.getTime()).toBe(new Date(`${date}T12:00`).getTime());
});
