import { registerRootComponent } from 'expo';
import { Provider } from 'react-redux';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { connectFunctionalComponent } from '#/state/framework/binder/connectFunctionalComponent';
import type { BoundProps, ConnectOptions } from '#/state/framework/binder/options';
import { buildStore } from '#/state/framework/buildStore';
import { simpleFormHandler } from '#/state/framework/form/formHandlers';
import * as formDuck from '#/state/framework/form/formState';
import { assembleDuck } from '#/state/framework/store/assembleDuck';
import { ofAccount, ofDevice } from '#/state/framework/store/registerDucks';

const LETTERS = 'инвестиции';

const form = simpleFormHandler('measured', 'form', async () => ({ status: 'OK' }));
const { store } = buildStore(
  { form: ofDevice(formDuck), measured: ofAccount(assembleDuck('measured', [form])) },
  {},
  { readEntry: async () => null, writeEntry: async () => undefined },
);

const FIELDS = Array.from({ length: 20 }, (_, index) => form.field(`field${index}`));

let drawings = 0;
let type: BoundFieldProps['onChange'];

const Field = connectToField(({ name, onChange }: BoundFieldProps) => {
  drawings += 1;
  if (name === FIELDS[7]) {
    type = onChange;
  }
  return null;
});

const options = { form } satisfies ConnectOptions;

const Screen = connectFunctionalComponent((_: BoundProps<typeof options>) => {
  drawings += 1;
  return FIELDS.map((name) => <Field key={name} name={name} />);
}, options);

registerRootComponent(() => (
  <Provider store={store}>
    <Screen />
  </Provider>
));

const drawn = () => new Promise((resolve) => setTimeout(resolve, 5));

globalThis.measure = async () => {
  while (drawings < FIELDS.length) {
    await drawn();
  }
  // The first letter isn't counted, because it also marks the form as changed and so redraws more.
  type(LETTERS[0]);
  await drawn();
  drawings = 0;
  for (let length = 2; length <= LETTERS.length; length += 1) {
    type(LETTERS.slice(0, length));
    await drawn();
  }
  return { ours: drawings, baseline: 2 * (LETTERS.length - 1) };
};
