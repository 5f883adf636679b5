import { act, fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { required } from '#/utils/validators';
import { renderScreen } from '#test/renderScreen';

import { resetAccount } from '../accountReset';
import { assembleDuck } from '../assembleDuck';
import { connectFunctionalComponent } from '../binder/connectFunctionalComponent';
import type { BoundProps, ConnectOptions } from '../binder/options';

import { declareForm } from './formChecks';
import { simpleFormHandler } from './formHandlers';
import { initializeForm, showRefusal } from './formState';
import { FORM_ERROR } from './messages';
import { isFormValid, selectRefusal } from './selectors';

const sent: unknown[] = [];

type OrderValues = {
  count?: string | number;
  note?: string;
  owner?: { name: string; age: number };
  limits?: { rate: number }[];
};

const order = simpleFormHandler(
  'tested',
  'order',
  async (values: OrderValues) => {
    sent.push(values);
    return { status: 'OK' };
  },
  {
    validation: { v2: { count: [required()], note: [required()], 'owner.name': [required()] } },
    initialValues: { count: 1, owner: { name: 'Марина', age: 40 } },
  },
);
const duck = assembleDuck('tested', [order]);

const checkCode = ({ code }: { code?: string }) =>
  code ? { code: code.length !== 4 } : { [FORM_ERROR]: 'Введите код' };

function Input({ name, value, onChange, onBlur, error, touched }: BoundFieldProps) {
  return (
    <TextInput
      testID={name}
      value={String(value)}
      onChangeText={onChange}
      onBlur={() => onBlur()}
      accessibilityHint={touched ? error : undefined}
    />
  );
}
const Field = connectToField(Input);

const options = { form: order } satisfies ConnectOptions;
let props: BoundProps<typeof options>;
const drawn: unknown[] = [];

type OrderField = Parameters<typeof order.field>[0];

const COUNT: OrderField[] = ['count'];

function Order({
  fields = COUNT,
  ...bound
}: BoundProps<typeof options> & { fields?: OrderField[] }) {
  props = bound;
  drawn.push(bound.formValues.count);
  return fields.map((name) => <Field key={name} name={order.field(name)} />);
}
const Screen = connectFunctionalComponent(Order, options);
const Guest = connectFunctionalComponent(Order, { ...options, partialForm: true });

const input = (name: string) =>
  screen.getAllByTestId(name)[0] as ReturnType<typeof screen.getByTestId>;
const valueOf = (name: string) => input(name).props.value as string;
const messageOf = (name: string) => input(name).props.accessibilityHint as string;
const type = (name: string, text: string) => fireEvent.changeText(input(name), text);
const submit = () => act(async () => props.handleSubmit());

beforeEach(() => sent.splice(0));

it('knows its fields, so that a misspelt name does not compile', () => {
  expect(order.field('owner.name')).toBe('owner.name');
  // @ts-expect-error -- no such field
  order.field('owner.nmae');
  // @ts-expect-error -- a plain text is no field's name
  expect(<Field name="count" />).toBeTruthy();
});

it('begins with its initial values under what was written before, and only once', async () => {
  const { store, redraw } = await renderScreen(duck, <></>);
  store.dispatch(order.formChangeField('owner.name', 'Ольга'));
  redraw(<Screen fields={['count', 'owner.name']} />);
  expect(props.formValues).toEqual({ count: 1, owner: { name: 'Ольга', age: 40 } });
  expect(props.pristine).toBe(false);
  redraw(<Screen fields={['count']} initialValues={{ count: 5 }} />);
  expect(valueOf('count')).toBe('1');
});

it('takes initial values from its property, also when they come after the screen', async () => {
  const { redraw } = await renderScreen(duck, <Screen initialValues={undefined} />);
  expect(valueOf('count')).toBe('');
  type('count', '3');
  redraw(<Screen initialValues={{ count: 7, note: 'срочно' }} />);
  expect(props.formValues).toEqual({ count: '3', note: 'срочно' });
});

it('begins anew with a screen that takes the place of another', async () => {
  const { redraw } = await renderScreen(duck, <Screen key="one" />);
  type('count', '3');
  drawn.splice(0);
  redraw(<Screen key="two" initialValues={{ count: 7 }} />);
  expect(drawn).toEqual([7]);
});

it('goes with the last screen that owns it, and outlives one that only uses it', async () => {
  const { redraw, store } = await renderScreen(
    duck,
    <>
      <Screen key="one" />
      <Screen key="two" />
      <Guest key="guest" />
    </>,
  );
  type('count', '3');
  redraw(<Screen key="one" />);
  expect(valueOf('count')).toBe('3');
  redraw(<Guest key="guest" />);
  expect(valueOf('count')).toBe('1');
  type('count', '4');
  redraw(<></>);
  expect(order.formValues(store.getState())).toMatchObject({ count: '4' });
});

it('says at a submit what is wrong with the fields on the screen, and sends what is right once', async () => {
  await renderScreen(duck, <Screen fields={['count', 'note']} />);
  type('count', '');
  expect([messageOf('count'), props.invalid]).toEqual([undefined, true]);
  await submit();
  expect([messageOf('count'), messageOf('note')]).toEqual(['Заполните поле', 'Заполните поле']);
  type('count', '2');
  type('note', 'срочно');
  await act(async () => {
    props.handleSubmit();
    props.handleSubmit();
  });
  expect(sent).toEqual([{ count: '2', note: 'срочно', owner: { name: 'Марина', age: 40 } }]);
});

it("is held back neither by fields that aren't there nor by what the server said last", async () => {
  const { dispatch, store } = await renderScreen(duck, <Screen fields={['count']} />);
  expect([props.valid, isFormValid(store.getState(), order.formName)]).toEqual([true, true]);
  dispatch(showRefusal(order.formName, { count: 'Слишком много' }, 'Заявка отклонена'));
  expect([messageOf('count'), props.error, props.valid]).toEqual([
    'Слишком много',
    'Заявка отклонена',
    true,
  ]);
  await submit();
  expect(sent).toHaveLength(1);
  expect(selectRefusal(store.getState(), order.formName)).toEqual({});
  expect([messageOf('count'), props.error]).toEqual([undefined, undefined]);
});

it('shows what the server said while its screen was hidden', async () => {
  const { dispatch, redraw } = await renderScreen(duck, <Guest />);
  redraw(<></>);
  dispatch(showRefusal(order.formName, { count: 'Слишком много' }, 'Заявка отклонена'));
  redraw(<Guest />);
  expect([messageOf('count'), props.error]).toEqual(['Слишком много', 'Заявка отклонена']);
  type('count', '2');
  expect([messageOf('count'), props.error]).toEqual([undefined, undefined]);
});

it('stores what is typed parsed, then normalized, and keeps it at a blur', async () => {
  const Rate = connectToField(Input);
  const rates = {
    format: (value: unknown) => `${Number(value ?? 0) * 100}`,
    parse: (text: unknown) => Number(text) / 100,
    normalize: (value: unknown) => Math.min(value as number, 1),
  };
  const RateScreen = connectFunctionalComponent((bound: BoundProps<typeof options>) => {
    props = bound;
    return <Rate name={order.field('limits[0].rate')} {...rates} />;
  }, options);
  await renderScreen(duck, <RateScreen />);
  type('limits[0].rate', '250');
  fireEvent(input('limits[0].rate'), 'blur');
  expect(props.formValues.limits).toEqual([{ rate: 1 }]);
  expect(valueOf('limits[0].rate')).toBe('100');
});

it("stores a field's new value after its owner's own changes to the form", async () => {
  const heard: unknown[] = [];
  const Count = connectFunctionalComponent((bound: BoundProps<typeof options>) => {
    props = bound;
    const begin = (value: unknown) => {
      heard.push(value);
      dispatch(initializeForm(order.formName, { count: 7, note: 'срочно' }));
    };
    return <Field name={order.field('count')} onChange={begin} />;
  }, options);
  const { dispatch } = await renderScreen(duck, <Count />);
  type('count', '3');
  expect([heard, props.formValues]).toEqual([['3'], { count: '3', note: 'срочно' }]);
});

it('can be submitted by whoever shows its screen', async () => {
  const code = { rawForm: { form: 'code', validate: checkCode } };
  let raw: BoundProps<typeof code>;
  const Code = connectFunctionalComponent((bound: BoundProps<typeof code>) => {
    raw = bound;
    return <Field name={bound.field('code')} />;
  }, code);
  await renderScreen(duck, <Code {...{ onSubmit: (values: object) => sent.push(values) }} />);
  act(() => raw.handleSubmit());
  expect([raw!.error, sent]).toEqual(['Введите код', []]);
  type('code', '123');
  act(() => raw.handleSubmit());
  expect([raw!.invalid, messageOf('code'), sent]).toEqual([true, undefined, []]);
  type('code', '1234');
  act(() => raw.handleSubmit());
  expect(sent).toEqual([{ code: '1234' }]);
});

describe("with the account's reset", () => {
  it('a form begins anew, on the screen as well', async () => {
    const { dispatch } = await renderScreen(duck, <Screen />);
    type('count', '3');
    dispatch(resetAccount());
    expect(valueOf('count')).toBe('1');
  });

  it("a form of one of the device's modules keeps what was typed", async () => {
    declareForm({ form: 'toasts_SEARCH' }, 'toasts');
    const { store } = await renderScreen(duck, <></>);
    for (const form of ['toasts_SEARCH', 'nobodys', order.formName]) {
      store.dispatch(initializeForm(form, { text: 'займ' }));
    }
    store.dispatch(resetAccount());
    expect(Object.keys(store.getState().form as object)).toEqual(['toasts_SEARCH']);
  });
});
