import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { settings } from '#/settings';
import { assembleDuck, connectFunctionalComponent, simpleFormHandler } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import {
  DadataTextInput,
  DadataTextInputField,
  DadataType,
  type DadataTextInputProps,
} from './DadataTextInput';
import { fetchSuggestions } from './fetchSuggestions';

const BANKS = 'POST /suggestions/api/4_1/rs/suggest/bank';
const NOTHING = 'Ничего не найдено';
const FAILURE = 'Ошибка загрузки данных!';

const sandbox = useSandbox();
const lines = useLog();

function Bank(props: Partial<DadataTextInputProps>) {
  const [value, setValue] = useState<unknown>('');
  return (
    <DadataTextInput
      dadataType={DadataType.Bank}
      label="Банк"
      {...props}
      value={value as string}
      onChange={(changed) => {
        setValue(changed);
        props.onChange?.(changed);
      }}
    />
  );
}

const field = (label = 'Банк') => screen.getByLabelText(label);
const open = (label?: string) => fireEvent(field(label), 'focus');
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Поиск'), text);
const isOpen = () => screen.queryByLabelText('Поиск') !== null;
/** Waits until the sandbox has got so many requests, so that the next one can't overtake them. */
const receive = (count: number) => eventually(() => sandbox.current.requests.length === count);

it('writes the chosen suggestion into the field, and then reports all its data', async () => {
  const tell = jest.fn();
  render(
    <Bank
      formatSelected={({ data }) => data?.bic}
      onChange={tell}
      onSuggestionSelect={({ data }) => tell(data?.correspondent_account)}
    />,
  );
  open();
  type(' поморский ');
  fireEvent.press(await screen.findByText('ПАО «Поморский банк»'));
  expect(tell.mock.calls).toEqual([[' поморский '], ['049925237'], ['30101810400000000237']]);
  expect(field().props.value).toBe('049925237');
  expect(isOpen()).toBe(false);
  expect(sandbox.current.requests).toEqual([
    expect.objectContaining({
      path: '/suggestions/api/4_1/rs/suggest/bank',
      headers: expect.objectContaining({ authorization: `Token ${settings.suggestionsKey}` }),
      body: { count: 10, query: 'поморский' },
    }),
  ]);
});

it('sends no request while the text is empty', async () => {
  render(<Bank />);
  open();
  screen.getByText(NOTHING);
  type('поморский');
  await screen.findByText('ПАО «Поморский банк»');
  type('  ');
  screen.getByText(NOTHING);
  expect(sandbox.current.requests).toHaveLength(1);
});

it.each([
  ['a refusal', { status: 403, body: { message: 'Forbidden' } }],
  ['an answer that is no JSON', { body: '<html>' }],
  ['a lost connection', { lose: 'request' as const }],
])('after %s keeps the list, and shows an error until the next search', async (_, how) => {
  render(<Bank />);
  open();
  type('поморский');
  await screen.findByText('ПАО «Поморский банк»');
  sandbox.current.interfere(BANKS, { ...how, times: 1 });
  type('волжский');
  await screen.findByText(FAILURE);
  screen.getByText('ПАО «Поморский банк»');
  expect(lines).toEqual([
    expect.objectContaining({ level: 'error', message: 'DADATA API FETCH ERROR' }),
  ]);
  type('волжский ');
  expect(screen.queryByText(FAILURE)).not.toBeOnTheScreen();
  await screen.findByText('АО «Волжский купеческий банк»');
});

it('says that nothing was found only after an empty answer, and not while loading or after an error', async () => {
  sandbox.current.interfere(BANKS, { status: 500, times: 1 });
  sandbox.current.interfere(BANKS, { body: {}, times: 1 });
  render(<Bank />);
  open();
  type('п');
  expect(screen.queryByText(NOTHING)).not.toBeOnTheScreen();
  await screen.findByText(NOTHING);
  type('по');
  await screen.findByText(FAILURE);
  expect(screen.queryByText(NOTHING)).not.toBeOnTheScreen();
});

it('odd rows in an answer are left out, and the others can be chosen', async () => {
  const good = { value: 'ПАО «Поморский банк»', data: { bic: '049925237', address: null } };
  const odd = [
    null,
    'ПАО',
    { value: null, data: good.data },
    { value: 'Без данных', data: null },
    { value: 'С чужим БИК', data: { bic: { code: 1 } } },
  ];
  sandbox.current.interfere(BANKS, { body: { suggestions: [...odd, good] } });
  render(<Bank renderItem={({ value, data }) => <Text>{[value, data?.bic as string]}</Text>} />);
  open();
  type('п');
  fireEvent.press(await screen.findByText(/Поморский/));
  expect(field().props.value).toBe(good.value);
});

it('ignores late answers to earlier texts', async () => {
  render(<Bank />);
  open();
  sandbox.current.interfere(BANKS, { delay: 100, status: 500, times: 1 });
  type('поморский');
  await receive(1);
  type('волжский');
  await screen.findByText('АО «Волжский купеческий банк»');
  sandbox.current.interfere(BANKS, { delay: 100, times: 1 });
  type('волжский купеческий');
  await receive(3);
  type('');
  await answered(sandbox.current.requests[0]);
  await answered(sandbox.current.requests[2]);
  screen.getByText(NOTHING);
  expect(screen.queryByLabelText('Загрузка')).not.toBeOnTheScreen();
  expect(lines).toEqual([]);
});

it('keeps a typed text when the search window closes, and lets the form check it then', async () => {
  const company = simpleFormHandler('tested', 'company', async () => ({ status: 'OK' }), {
    validation: {
      v2: { name: [(name: unknown) => (name === 'гавань' ? 'Выберите из списка' : undefined)] },
    },
  });
  const Company = connectFunctionalComponent(
    () => (
      <DadataTextInputField
        name={company.field('name')}
        label="Компания"
        dadataType={DadataType.Company}
      />
    ),
    { form: company },
  );
  await renderScreen(assembleDuck('tested', [company]), <Company />);
  open('Компания');
  type('гавань');
  expect(screen.queryByText('Выберите из списка')).not.toBeOnTheScreen();
  fireEvent(screen.getByLabelText('Поиск'), 'submitEditing');
  expect(isOpen()).toBe(false);
  expect(field('Компания').props.value).toBe('гавань');
  await waitFor(() => screen.getByText('Выберите из списка'));
});

it('does not open while it is disabled, even if it gets the focus', () => {
  render(<Bank disabled />);
  // Called directly, because the testing library sends no events to a field that can't be edited.
  act(() => void field().props.onFocus());
  expect(isOpen()).toBe(false);
});

it('fails if there is no answer within 15 seconds', async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  const answer = fetchSuggestions(DadataType.Bank, 'поморский');
  jest.advanceTimersByTime(15_000);
  jest.useRealTimers();
  await expect(answer).rejects.toMatchObject({ name: 'NetworkError' });
});
