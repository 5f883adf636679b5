/*
 * Renders screens bound to small sample forms and checks what a user would see and what gets sent.
 * A test draws a screen over a store made from `duck`, types or dispatches actions, and then
 * compares the fields on the screen, the last bound props or the store with what it expects.
 * `Order` leaves its props in the shared `props` whenever it is drawn, so a test reads them after
 * the redraw that it has caused. `sent` gathers what has passed the checks and is emptied before
 * each test, while `props` and `drawnCounts` carry over from one test to the next.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { required } from '#/utils/validators';
import { renderScreen } from '#test/renderScreen';

import { connectFunctionalComponent } from '../binder/connectFunctionalComponent';
import type { BoundProps, ConnectOptions } from '../binder/options';
import { resetAccount } from '../store/accountReset';
import { assembleDuck } from '../store/assembleDuck';

import { declareForm } from './formChecks';
import { simpleFormHandler } from './formHandlers';
import { initializeForm, showRefusal } from './formState';
import { FORM_ERROR } from './messages';
import { isFormValid, selectForm } from './selectors';

const sent: unknown[] = [];

/**
 * `count` is a number in the initial values but becomes a text once it is typed, hence both types.
 * The nested `owner` and `limits` give rise to paths like "owner.name" and "limits[0].rate".
 */
type OrderValues = {
  count?: string | number;
  note?: string;
  owner?: { name: string; age: number };
  limits?: { rate: number }[];
};

/**
 * `note` is required but has no initial value, so a fresh form holds a field that would fail its
 * check. The tests with hidden fields rely on this, and giving `note` a value here would make them
 * pass without proving anything.
 */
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

/** A form whose check finds fault with the whole of it, and not with a field. */
const letter = simpleFormHandler('tested', 'letter', async (_: { text?: string }) => ({}), {
  validation: {
    v2: {
      // Assigning undefined when there is a text leaves the key in the record without a message.
      // The form's message thus comes and goes with the text.
      extraValidate({ text }, messages) {
        messages[FORM_ERROR] = text ? undefined : 'Письмо пустое';
      },
    },
  },
});
const duck = assembleDuck('tested', [order, letter]);

/**
 * The fault of a field is a boolean here and not a text: "123" gives `{ code: true }`, which
 * blocks the submit without a message, and "1234" gives `{ code: false }`, which lets it through.
 * An empty code is a fault of the whole form.
 */
const checkCode = ({ code }: { code?: string }) =>
  code ? { code: code.length !== 4 } : { [FORM_ERROR]: 'Введите код' };

/**
 * The hint carries the error so that `messageOf` can read it, and just for a touched field, so an
 * undefined hint doesn't mean that the value is valid. `onBlur` is called without the event, which
 * would otherwise arrive as its argument.
 */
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
/**
 * Belongs to whichever screen was drawn last. When several are shown at once, this needn't be the
 * one whose field `input` finds.
 */
let props: BoundProps<typeof options>;
/** The value of `count` at each drawing of the screen. */
const drawnCounts: unknown[] = [];

type OrderField = Parameters<typeof order.field>[0];

const DEFAULT_FIELDS: OrderField[] = ['count'];

function Order({
  fields = DEFAULT_FIELDS,
  ...bound
}: BoundProps<typeof options> & { fields?: OrderField[] }) {
  props = bound;
  // Recorded during the drawing itself, so that a passing wrong value is caught even if the next
  // drawing corrects it.
  drawnCounts.push(bound.formValues.count);
  return fields.map((name) => <Field key={name} name={order.field(name)} />);
}
const Screen = connectFunctionalComponent(Order, options);
const PartialScreen = connectFunctionalComponent(Order, { ...options, partialForm: true });

/**
 * Several screens of one form may show the same field at once, and `getByTestId` would throw on
 * more than one match. The first will do, because they share the value in the store.
 */
const input = (name: string) =>
  screen.getAllByTestId(name)[0] as ReturnType<typeof screen.getByTestId>;
const valueOf = (name: string) => input(name).props.value as string;
const messageOf = (name: string) => input(name).props.accessibilityHint as string;
const type = (name: string, text: string) => fireEvent.changeText(input(name), text);
/**
 * The callback is async so that `act` also waits for the promises that the submit starts. Without
 * that, the expectations could run before the values reach `sent`.
 */
const submit = () => act(async () => props.handleSubmit());

beforeEach(() => sent.splice(0));

it('a misspelt field name does not compile', () => {
  // The brand of a `FieldName` exists for the compiler alone. At run time, the path comes back
  // unchanged.
  expect(order.field('owner.name')).toBe('owner.name');
  // @ts-expect-error -- the form has no such field
  order.field('owner.nmae');
  // @ts-expect-error -- a text that `field` hasn't checked is no field name
  expect(<Field name="count" />).toBeTruthy();
});

it('initial values fill the fields that are still empty, and only once', async () => {
  const { store, redraw } = await renderScreen(duck, <></>);
  // Dispatched while no screen of the form is drawn, so the value is there before the initial ones
  // arrive.
  store.dispatch(order.formChangeField('owner.name', 'Ольга'));
  redraw(<Screen fields={['count', 'owner.name']} />);
  // The filling goes into nested records: `owner` already exists with a name, and still gets the
  // missing age of 40.
  expect(props.formValues).toEqual({ count: 1, owner: { name: 'Ольга', age: 40 } });
  expect(props.pristine).toBe(false);
  // Without a key, React keeps the same instance of `Screen` and merely hands it new props.
  // `count` was filled with 1 by then, so the 5 comes too late.
  redraw(<Screen fields={['count']} initialValues={{ count: 5 }} />);
  expect(valueOf('count')).toBe('1');
});

it('a screen can be given other initial values, even after it has appeared', async () => {
  // An explicit undefined takes the place of the handler's own initial values, so `count` begins
  // empty instead of with 1. That is also why no `owner` turns up in the values below.
  const { redraw } = await renderScreen(duck, <Screen initialValues={undefined} />);
  expect(valueOf('count')).toBe('');
  type('count', '3');
  redraw(<Screen initialValues={{ count: 7, note: 'срочно' }} />);
  expect(props.formValues).toEqual({ count: '3', note: 'срочно' });
});

it('a screen that replaces another one begins with its own initial values', async () => {
  const { redraw } = await renderScreen(duck, <Screen key="one" />);
  type('count', '3');
  drawnCounts.splice(0);
  // The other key makes React unmount the first screen and mount a new one in the same redraw. The
  // expected `[7]` means a single drawing, with neither the old "3" nor an empty value shown
  // before.
  redraw(<Screen key="two" initialValues={{ count: 7 }} />);
  expect(drawnCounts).toEqual([7]);
});

it('a form is emptied with its last screen, unless that has the option `partialForm`', async () => {
  const { redraw, store } = await renderScreen(
    duck,
    <>
      <Screen key="one" />
      <Screen key="two" />
      <PartialScreen key="partial" />
    </>,
  );
  type('count', '3');
  redraw(<Screen key="one" />);
  expect(valueOf('count')).toBe('3');
  // This takes away the last screen without `partialForm`, which empties the form. The partial
  // screen then shows the initial 1 and not the typed "3".
  redraw(<PartialScreen key="partial" />);
  expect(valueOf('count')).toBe('1');
  type('count', '4');
  redraw(<></>);
  expect(order.formValues(store.getState())).toMatchObject({ count: '4' });
});

it('a submit shows the errors of all fields, and a double press sends correct values once', async () => {
  await renderScreen(duck, <Screen fields={['count', 'note']} />);
  type('count', '');
  // The emptied field is already invalid, but its message stays hidden until the field is touched.
  // The submit below touches the untouched `note` as well.
  expect([messageOf('count'), props.invalid]).toEqual([undefined, true]);
  await submit();
  expect([messageOf('count'), messageOf('note')]).toEqual(['Заполните поле', 'Заполните поле']);
  type('count', '2');
  type('note', 'срочно');
  // Both presses happen before a redraw, so they go through the same `props`. A button disabled by
  // the next drawing couldn't stop the second one.
  await act(async () => {
    props.handleSubmit();
    props.handleSubmit();
  });
  // `owner` is sent although no field shows it, because a submit takes the values of the form and
  // not those of its visible fields.
  expect(sent).toEqual([{ count: '2', note: 'срочно', owner: { name: 'Марина', age: 40 } }]);
});

it("a submit is prevented neither by errors of hidden fields nor by the platform's last errors", async () => {
  const { dispatch, store } = await renderScreen(duck, <Screen fields={['count']} />);
  expect([props.valid, isFormValid(store.getState(), order.formName)]).toEqual([true, true]);
  // A refusal is kept apart from the messages of the form's own check. That is why it shows at the
  // field while `valid` stays true, and why the next submit can begin and clear it.
  dispatch(showRefusal(order.formName, { count: 'Слишком много' }, 'Заявка отклонена'));
  expect([messageOf('count'), props.error, props.valid]).toEqual([
    'Слишком много',
    'Заявка отклонена',
    true,
  ]);
  await submit();
  expect(sent).toHaveLength(1);
  expect(selectForm(store.getState(), order.formName)?.refusal).toEqual({});
  expect([messageOf('count'), props.error]).toEqual([undefined, undefined]);
});

it('a form has one message: what came of the last submit, or what has been wrong with the whole form since', async () => {
  const letterOptions = { form: letter } satisfies ConnectOptions;
  let alert: string | undefined;
  const Letter = connectFunctionalComponent(({ formAlert }: BoundProps<typeof letterOptions>) => {
    alert = formAlert;
    return null;
  }, letterOptions);
  const { dispatch } = await renderScreen(duck, <Letter />);
  expect(alert).toBe('Письмо пустое');
  // The form is still empty here, but the result of a submit is newer than that complaint and
  // takes its place. The reset below removes the result, and the complaint shows again.
  dispatch(letter.update({ error: 'Письмо не отправлено' }));
  expect(alert).toBe('Письмо не отправлено');
  dispatch(letter.formReset());
  expect(alert).toBe('Письмо пустое');

  dispatch(letter.formChangeField('text', 'Здравствуйте'));
  dispatch(letter.update({ error: 'Письмо не отправлено' }));
  // Now the complaint is the newer one and covers the error of the submit, without deleting it.
  // Once there is a text again, that error comes back.
  dispatch(letter.formChangeField('text', ''));
  expect(alert).toBe('Письмо пустое');
  dispatch(letter.formChangeField('text', 'Добрый день'));
  expect(alert).toBe('Письмо не отправлено');
});

it('a screen that opens again keeps the spinner of a running submit, and no error of the last one', async () => {
  const { dispatch, redraw } = await renderScreen(duck, <PartialScreen />);
  type('count', '3');
  dispatch(order.update({ submitting: true, error: 'Заявка отклонена' }));
  dispatch(showRefusal(order.formName, { count: 'Слишком много' }, 'Заявка отклонена'));
  expect([props.formError, props.error, messageOf('count')]).toEqual([
    'Заявка отклонена',
    'Заявка отклонена',
    'Слишком много',
  ]);
  // With an ordinary screen, the values would go too. The partial one leaves "3" in the store, so
  // the test can tell that reopening clears the errors alone.
  redraw(<></>);
  redraw(<PartialScreen />);
  expect([props.formError, props.error, messageOf('count')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect([props.formSubmitting, valueOf('count')]).toEqual([true, '3']);
});

it('a typed value is parsed, then normalized, and stays so when the field loses the focus', async () => {
  const Rate = connectToField(Input);
  const rates = {
    // The store holds a fraction and the field shows a percentage. Typing "250" is parsed to 2.5
    // and normalized to 1, which is then shown as "100".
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
  // Losing the focus must leave the stored 1 alone. Parsing it a second time would turn it into
  // 0.01.
  fireEvent(input('limits[0].rate'), 'blur');
  expect(props.formValues.limits).toEqual([{ rate: 1 }]);
  expect(valueOf('limits[0].rate')).toBe('100');
});

it('a new value is stored even if the `onChange` of its field resets the form', async () => {
  const reported: unknown[] = [];
  const ResettingScreen = connectFunctionalComponent((bound: BoundProps<typeof options>) => {
    props = bound;
    // Runs while the typed "3" is on its way to the store, and fills the form with a `count` of 7.
    // The expected "3" beside the new `note` shows that the typed value has the last word.
    const resetTheForm = (value: unknown) => {
      reported.push(value);
      dispatch(initializeForm(order.formName, { count: 7, note: 'срочно' }));
    };
    return <Field name={order.field('count')} onChange={resetTheForm} />;
  }, options);
  const { dispatch } = await renderScreen(duck, <ResettingScreen />);
  type('count', '3');
  expect(reported).toEqual(['3']);
  expect(props.formValues).toEqual({ count: '3', note: 'срочно' });
});

it('a form without a handler is submitted by the `onSubmit` of its screen', async () => {
  const codeOptions = { rawForm: { form: 'code', validate: checkCode } };
  let codeProps: BoundProps<typeof codeOptions>;
  const CodeScreen = connectFunctionalComponent((bound: BoundProps<typeof codeOptions>) => {
    codeProps = bound;
    return <Field name={bound.field('code')} />;
  }, codeOptions);
  const onSubmit = (values: object) => sent.push(values);
  await renderScreen(duck, <CodeScreen {...{ onSubmit }} />);

  act(() => codeProps.handleSubmit());
  expect([codeProps!.error, sent]).toEqual(['Введите код', []]);
  type('code', '123');
  act(() => codeProps.handleSubmit());
  // The error of `code` is true and not a text, so the form is invalid while the field has no
  // message to show.
  expect([codeProps!.invalid, messageOf('code'), sent]).toEqual([true, undefined, []]);
  type('code', '1234');
  act(() => codeProps.handleSubmit());
  expect(sent).toEqual([{ code: '1234' }]);
});

describe('after an account reset', () => {
  it('a form on the screen has its initial values again', async () => {
    const { dispatch } = await renderScreen(duck, <Screen />);
    type('count', '3');
    dispatch(resetAccount());
    expect(valueOf('count')).toBe('1');
  });

  it("only the forms of the device's state modules keep their values", async () => {
    // The form gets its owner from this declaration. "without_a_module" has none and is emptied by
    // the reset, as is the order form, which no screen is there to fill again.
    declareForm({ form: 'auth_v2_SEARCH' }, 'auth_v2');
    const { store } = await renderScreen(duck, <></>);
    for (const form of ['auth_v2_SEARCH', 'without_a_module', order.formName]) {
      store.dispatch(initializeForm(form, { text: 'займ' }));
    }
    store.dispatch(resetAccount());
    expect(Object.keys(store.getState().form as object)).toEqual(['auth_v2_SEARCH']);
  });
});
