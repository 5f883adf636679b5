import { apiProfileEdit, type BankCredentials } from '#/api/profile';
import { navigateBackFrom } from '#/routing/navigate';
import { equals } from '#/utils/equals';
import { PaymentAccountType, required, requireAccountNumber } from '#/utils/validators';

import { accountHandler } from '../account';
import {
  addToastSuccess,
  change,
  modalFormHandler,
  onEvery,
  put,
  select,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { selectForm, selectFormStatus } from '../framework/form/selectors';
import { useSmsDialog } from '../sms';

import { getCredentials, infoHandler, PREFIX } from './infoHandler';

/** The fields that tell which bank the investor's account is in. */
type Bank = Omit<BankCredentials, 'account'>;
type BankField = keyof Bank;

type Fields = BankCredentials & {
  /** The bank whose choice has filled the other fields. It isn't sent. */
  chosen?: Bank;
};

const trimmed = (text: unknown) => (typeof text === 'string' ? text.trim() : '');

const detailsOf = ({ account, bic, bank, corr_account }: Partial<Fields>): BankCredentials => ({
  account: trimmed(account),
  bic: trimmed(bic),
  bank: trimmed(bank),
  corr_account: trimmed(corr_account),
});

const confirmBySms = useSmsDialog('profile-credentials');

/** The bank account that withdrawn money goes to. The form is a screen, and also a window over the withdrawal. */
export const profileCredentialsHandler = modalFormHandler(PREFIX, 'credentials', apiProfileEdit, {
  validation: {
    v2: {
      account: [required(), requireAccountNumber()],
      corr_account: [required(), requireAccountNumber(PaymentAccountType.CORR_ACCOUNT)],
    },
  },
  apiConvertValues: (values: Fields) => detailsOf(values),
  onBeforeSubmit: (values: BankCredentials) => confirmBySms(values),
  *onSuccess(_, values): Step {
    yield* showNewDetails(detailsOf(values));
    yield* put(addToastSuccess('Банковские реквизиты успешно обновлены.'));
  },
  moveOn: () => navigateBackFrom('credentials-settings'),
  onSuccessUpdate: [infoHandler, accountHandler],
  onFailureUpdate: 'afterLostAnswer',
  title: 'Банковские реквизиты',
});

/**
 * Shows the latest details in an open editor, unless the investor has changed something there. The old ones would come
 * back with its next save.
 */
const renewEditor = (credentials: BankCredentials | null | undefined) =>
  change((state) => {
    const { formName, formInitialize } = profileCredentialsHandler;
    const { owners = 0, initial } = selectForm(state, formName) ?? {};
    return credentials &&
      owners > 0 &&
      selectFormStatus(state, formName).pristine &&
      !equals(initial, credentials)
      ? formInitialize(credentials)
      : undefined;
  });

/** After a lost answer, the platform may have the new details all the same. */
export const onDetailsLoaded = onEvery(infoHandler.FETCH_DONE, function* renew(): Step {
  yield* renewEditor(yield* select(getCredentials));
});

/**
 * Writes saved details wherever the old ones are shown. Until both are loaded again, a withdrawal would still ask for
 * them. The success has also set the form back to the old ones, which would be seen while the editor slides away.
 */
function* showNewDetails(credentials: BankCredentials): Step {
  yield* infoHandler.updateShownSaga({ credentials });
  yield* accountHandler.updateShownSaga({ credentials });
  yield* renewEditor(credentials);
}

type BankSuggestion = {
  data?: {
    bic?: string | null;
    name?: { payment?: string | null } | null;
    correspondent_account?: string | null;
  };
};

function* fillBank(bank: Partial<Bank>): Step {
  yield* put(profileCredentialsHandler.formChange(bank));
  if (bank.corr_account === '') {
    // Only a touched field says that it has to be filled, and nobody has been in this one yet.
    yield* put(profileCredentialsHandler.formTouchField('corr_account'));
  }
}

/** Fills all fields of the bank from a suggestion. */
export const selectBankHandler = simpleSagaHandler<BankSuggestion, 'suggestion'>(
  PREFIX,
  'SELECT_BANK',
  function* ({ suggestion: { data } }) {
    if (data) {
      const bank = {
        bic: data.bic ?? '',
        bank: data.name?.payment ?? '',
        corr_account: data.correspondent_account ?? '',
      };
      yield* put(profileCredentialsHandler.formChangeField('chosen', bank));
      yield* fillBank(bank);
    }
  },
  { key: 'suggestion' },
);

const BANK_FIELDS = ['bic', 'bank', 'corr_account'] as const;

/**
 * Empties what is left of the old bank once the investor has typed something else into one of its fields. Withdrawals
 * would go by a mixture of two banks. What the investor has typed into the other fields stays.
 */
export const leaveBankFieldHandler = simpleSagaHandler<BankField>(
  PREFIX,
  'LEAVE_BANK_FIELD',
  function* ({ value: left }) {
    const { formName } = profileCredentialsHandler;
    const { values = {}, initial } = (yield* select((state) => selectForm(state, formName))) ?? {};
    const typed = detailsOf(values);
    const banks = [initial, (values as Partial<Fields>).chosen].map((bank) =>
      detailsOf(bank ?? {}),
    );
    const stale = BANK_FIELDS.filter((field) => {
      const owners = banks.filter((bank) => typed[field] && bank[field] === typed[field]);
      return owners.length > 0 && owners.every((bank) => bank[left] !== typed[left]);
    });
    yield* fillBank(Object.fromEntries(stale.map((field) => [field, ''])));
  },
);
