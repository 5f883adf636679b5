/*
 * Checks what a late answer may still do to investors who have moved about since they pressed the
 * button. `follow` holds the platform's answer back, carries out one move, then releases the
 * answer and reports the toasts and whether `moveOn` ran. Each row does this twice, with a refusal
 * and with a success, because the two outcomes show different effects.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { apiPostRequest, type ApiResponse } from '#/api/client/request';
import { Button } from '#/components/buttons/Button/Button';
import { navigate, navigateBack } from '#/routing/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { connectFunctionalComponent } from '../binder/connectFunctionalComponent';
import type { BoundProps, ConnectOptions } from '../binder/options';
import { assembleDuck } from '../store/assembleDuck';
import { getToasts } from '../toasts';

import { simpleFormHandler } from './formHandlers';

const ROUTE = 'POST /invest/api/profile/email/edit';
const REFUSED = { status: 'error', error: 'Нет денег' };

const platform = useSandbox();
useLog();

const moveOn = jest.fn();
const payment = simpleFormHandler(
  'tested',
  'payment',
  (values: object) => apiPostRequest<ApiResponse>('/profile/email/edit', values),
  { moveOn, title: 'Перевод' },
);

/**
 * `satisfies` checks the options but keeps their exact type, from which `BoundProps` derives
 * `customSubmit`.
 */
const options = { form: payment } satisfies ConnectOptions;
const Payment = connectFunctionalComponent(
  ({ customSubmit }: BoundProps<typeof options>) => (
    <Button text="Перевести" onClick={() => customSubmit({})} />
  ),
  options,
);

/**
 * Only `withdraw` has the button; the other screens are empty because they merely serve as places
 * to go.
 */
const SCREENS = { home: <></>, withdraw: <Payment />, faq: <></>, Network: <></> };

/** Sends the form, does something else meanwhile, and returns what comes of the answer. */
async function follow(body: object, move: (reset: () => void) => void) {
  const { store, unmount } = await renderScreen(
    assembleDuck('tested', [payment]),
    <Stack screens={SCREENS} />,
  );
  act(() => void navigate('withdraw'));
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  // The answer waits for `hold`, so the move surely falls between the request and its outcome.
  platform.current.interfere(ROUTE, { hold, body });
  const { length } = platform.current.requests;
  fireEvent.press(screen.getByText('Перевести'));
  // Moving before the request has gone out would test another case, so this waits until the count
  // has grown.
  await eventually(() => platform.current.requests.length > length);
  act(() => move(() => store.dispatch(payment.formReset())));
  release();
  await act(() => answered(platform.current.requests.at(-1)));
  const toasts = getToasts(store.getState()).map(({ title }) => title);
  const hasMoved = moveOn.mock.calls.length > 0;
  // `follow` runs twice in a test, and a screen left over would put a second button with the same
  // text in the way.
  unmount();
  return { toasts, hasMoved };
}

// One boolean serves both outcomes: investors who are still there get no toast about a refusal and
// are moved on after a success; for the others it is the reverse.
it.each<[string, boolean, (reset: () => void) => void]>([
  ['still see the form', true, () => {}],
  ['only have the notice about a lost connection over it', true, () => void navigate('Network')],
  ['have opened another screen over it', false, () => void navigate('faq')],
  ['have left it', false, () => navigateBack()],
  [
    'have left it and opened it again',
    false,
    () => {
      // They end up on a screen of the same name, so the name alone couldn't tell this visit from
      // the one that submitted.
      navigateBack();
      navigate('withdraw');
    },
  ],
  ['have begun it anew', false, (reset) => reset()],
])(
  'for investors who %s: are they moved on, and told by the form alone? %s',
  async (_, isThere, move) => {
    // The refusal has to come first: `moveOn` keeps its calls, and one from a success would make
    // `hasMoved` true here.
    expect(await follow(REFUSED, move)).toEqual({
      toasts: isThere ? [] : ['Перевод: Нет денег'],
      hasMoved: false,
    });
    expect(await follow({ status: 'OK' }, move)).toEqual({ toasts: [], hasMoved: isThere });
  },
);
