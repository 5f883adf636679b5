import { registerRootComponent } from 'expo';
import { Provider } from 'react-redux';

import { connectFunctionalComponent } from '#/state/framework/binder/connectFunctionalComponent';
import { buildStore } from '#/state/framework/buildStore';
import { assembleDuck } from '#/state/framework/store/assembleDuck';
import { objectHandler } from '#/state/framework/store/objectHandler';
import { ofAccount } from '#/state/framework/store/registerDucks';

const UPDATES = 10;

const records = Array.from({ length: 500 }, (_, index) =>
  objectHandler<{ count: number }>('measured', `record${index}`),
);
const { store } = buildStore(
  { measured: ofAccount(assembleDuck('measured', records)) },
  {},
  { readEntry: async () => null, writeEntry: async () => undefined },
);

let drawings = 0;

const components = records.map(({ selector, UPDATE_ACTION }) => {
  const Component = connectFunctionalComponent(
    () => {
      drawings += 1;
      return null;
    },
    { selectors: { record: selector } },
  );
  return <Component key={UPDATE_ACTION} />;
});

registerRootComponent(() => <Provider store={store}>{components}</Provider>);

const drawn = () => new Promise((resolve) => setTimeout(resolve, 5));

globalThis.measure = async () => {
  while (drawings < records.length) {
    await drawn();
  }
  drawings = 0;
  for (let count = 0; count < UPDATES; count += 1) {
    store.dispatch(records[250]!.update({ count }));
    await drawn();
    store.dispatch({ type: 'unrelated' });
    await drawn();
  }
  return { ours: drawings, baseline: UPDATES };
};
