import { apiInvestRequest, type Investment } from '#/api/market';
import type { AccountData } from '#/api/profileAccount';
import { currentPlace, isInFront, navigate, navigateBackFrom } from '#/routing/navigate';
import { formatAmountText } from '#/utils/format';
import { parseFloatExt } from '#/utils/validators';

import { accountHandler, isQualificationLimitReached } from '../account';
import {
  addToastSuccess,
  collectionItem,
  fetchAndSelectHandler,
  FormSubmitError,
  isWantOfData,
  modalFormHandler,
  modalHandler,
  onEvery,
  put,
  select,
  type Step,
  type StoreState,
} from '../framework';

import { nameRequest, reqInfoHandler } from './companies';
import { PREFIX } from './loanRequests';

/** The window that tells investors that they have invested as much as they may in a year. */
export const investLimitLeftModalHandler = modalHandler(PREFIX, 'limit_left__modal');

/** While the account is loaded again, the last known one has to do. */
const getKnownAccount = (state: StoreState) =>
  accountHandler.selector(accountHandler.showLast(state));

/** The money that can be invested. */
function getSpendable(state: StoreState): number | undefined {
  const balance = getKnownAccount(state)?.balance;
  // Rounded to kopecks: 128.01 - 28.01 is a little less than 100, which the investor reads and may invest.
  return balance && Math.round((balance.free - balance.safe) * 100) / 100;
}

const LIMIT_REACHED = 'Вы превысили лимит инвестирования в течение календарного года';

/**
 * Returns the account, which is only loaded if none is known. If it doesn't come, the investment goes out all the same: the
 * platform checks the yearly limit itself.
 */
function* findAccount(): Step<AccountData | null | undefined> {
  const known = yield* select(getKnownAccount);
  if (known) {
    return known;
  }
  try {
    return yield* fetchAndSelectHandler(accountHandler, { isUnasked: true });
  } catch (error) {
    if (isWantOfData(error)) {
      return undefined;
    }
    throw error;
  }
}

const STEP = 100;

function checkAmount(amount: unknown, state: StoreState): string | undefined {
  const sum = Number(amount);
  if (sum % STEP > 0) {
    return `Сумма инвестирования должна быть кратна ${STEP}`;
  }
  return sum > (getSpendable(state) ?? Infinity)
    ? 'Недостаточно средств на вашем балансе'
    : undefined;
}

/** Shows the reserve among the loan requests, unless the investor has gone on to another screen meanwhile. */
function showReserve(loan_id: number) {
  if (isInFront('company-investing', { loan_id })) {
    navigate('market', { tab_id: 'requests' });
  } else {
    navigateBackFrom('company-investing', { loan_id });
  }
}

type Submitted = {
  /** The id of the loan request. */
  id: number;
  values: { amount: number | string; agree: boolean };
};

type Sent = { id: number; values: Investment };

/** Reserves money in a loan request. */
export const investHandler = modalFormHandler(
  PREFIX,
  'invest',
  ({ id, values }: Sent) => apiInvestRequest(id, values),
  {
    validation: {
      required: ['amount', 'agree'],
      requiredTrue: ['agree'],
      positiveInteger: ['amount'],
      extraValidate({ amount }, messages, state) {
        const message = checkAmount(amount, state);
        if (message) {
          messages.amount = message;
        }
      },
    },
    itemOf: ({ id }: Submitted) => id,
    apiConvertValues: ({ id, values }: Submitted): Sent => ({
      id,
      values: { ...values, amount: parseFloatExt(values.amount) },
    }),
    *onBeforeSubmit(investment): Step<Sent | undefined> {
      const place = currentPlace();
      const account = yield* findAccount();
      if (!isQualificationLimitReached(account?.status?.qualification)) {
        return investment;
      }
      if (currentPlace() !== place) {
        // The window would open over what the investor is doing by now. A toast tells them instead.
        throw new FormSubmitError('The yearly limit is reached', { error: LIMIT_REACHED }, true);
      }
      yield* put(investLimitLeftModalHandler.open());
      return undefined;
    },
    onSuccess(_, { values }) {
      const amount = formatAmountText(values.amount);
      return put(
        addToastSuccess(`Заявка на инвестирование займа в размере ${amount} успешно создана.`),
      );
    },
    moveOn: (_, { id }) => showReserve(id),
    settledBy: ({ id }) => [accountHandler, collectionItem(reqInfoHandler, id)],
    title: ({ id }, state) => `Инвестирование в заём ${nameRequest(id, state)}`,
    echo: true,
  },
);

/** Money that has arrived may be enough for the amount that the investor has typed. */
export const checkAmountAgain = onEvery(accountHandler.FETCH_DONE, () =>
  put(investHandler.formCheck()),
);
