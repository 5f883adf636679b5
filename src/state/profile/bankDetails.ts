import { apiProfileEdit, type BankCredentials } from '#/api/profile';
import { navigateBackFrom } from '#/navigation/navigate';
import { PaymentAccountType, required, requireAccountNumber } from '#/utils/validators';

import { accountHandler } from '../account';
import {
  addToastSuccess,
  change,
  modalFormHandler,
  put,
  select,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { selectForm, selectFormStatus } from '../framework/form/selectors';
import { useSmsDialog } from '../sms';

import { infoHandler, PREFIX } from './infoHandler';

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
    navigateBackFrom('credentials-settings');
  },
  onSuccessUpdate: [infoHandler, accountHandler],
  onFailureUpdate: 'afterLostAnswer',
});

/**
 * Writes saved details wherever the old ones are shown. Until both are loaded again, a withdrawal would still ask for
 * them, and an editor that is opened at once would bring the old ones back with its next save.
 */
function* showNewDetails(credentials: BankCredentials): Step {
  yield* infoHandler.updateShownSaga({ credentials });
  yield* accountHandler.updateShownSaga({ credentials });
  const { formName, formInitialize } = profileCredentialsHandler;
  yield* change((state) => {
    const isShown = (selectForm(state, formName)?.owners ?? 0) > 0;
    // The success has set the form back to the old details, which would be seen while the editor slides away.
    return isShown && selectFormStatus(state, formName).pristine
      ? formInitialize(credentials)
      : undefined;
  });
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
