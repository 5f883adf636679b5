import { startStore } from '#test/testStore';

import { leaveBankFieldHandler, profileCredentialsHandler, selectBankHandler } from './';

const { formChangeField, formInitialize, formValues } = profileCredentialsHandler;

const LOADED = { account: '1', bic: '049925100', bank: 'ТИХИЙ БЕРЕГ', corr_account: '301100' };
const CHOSEN = { bic: '049925237', bank: 'ПОМОРСКИЙ БАНК', corr_account: '301237' };

/** Chooses a bank from the list. */
const choose = () =>
  selectBankHandler.action({
    data: {
      bic: CHOSEN.bic,
      name: { payment: CHOSEN.bank },
      correspondent_account: CHOSEN.corr_account,
    },
  });

/** Types a text into a search window, and closes the window without a choice. */
const type = (field: 'bic' | 'bank', text: string) => [
  formChangeField(field, text),
  leaveBankFieldHandler.action(field),
];

it.each([
  ['a chosen bank fills all of its fields', [choose()], Object.values(CHOSEN)],
  ['a typed BIC removes the loaded bank', type('bic', '04'), ['04', '', '']],
  ['a typed name removes the loaded bank', type('bank', 'НОВЫЙ'), ['', 'НОВЫЙ', '']],
  ['a typed BIC removes a chosen bank', [choose(), ...type('bic', '04')], ['04', '', '']],
  [
    'the loaded BIC, typed again, removes a chosen bank',
    [choose(), ...type('bic', LOADED.bic)],
    [LOADED.bic, '', ''],
  ],
  [
    'a search that ends with the old text changes nothing',
    type('bic', ` ${LOADED.bic}`),
    [` ${LOADED.bic}`, LOADED.bank, LOADED.corr_account],
  ],
  [
    'all three can be typed by hand',
    [...type('bic', '04'), formChangeField('corr_account', '301'), ...type('bank', 'НОВЫЙ')],
    ['04', 'НОВЫЙ', '301'],
  ],
])('%s', async (_, actions, [bic, bank, corr_account]) => {
  const { store } = await startStore({});
  store.dispatch(formInitialize(LOADED));
  actions.forEach((action) => store.dispatch(action));
  expect(formValues(store.getState())).toMatchObject({ account: '1', bic, bank, corr_account });
});
