import { apiWithdrawRequest } from '#/api/funds';
import { isInFront, navigate, navigateBackFrom } from '#/navigation/navigate';
import { formatAmountText } from '#/utils/format';
import { parseFloatExt, required, requireFloat, requireRange } from '#/utils/validators';

import { accountHandler, getAccount, notificationsV2Handler } from '../account';
import {
  addToastSuccess,
  assembleDuck,
  modalFormHandler,
  put,
  type Step,
  type StoreState,
} from '../framework';
import { useSmsDialog } from '../sms';

export const PREFIX = 'withdraw';

/** Checks an amount against the free balance. If that isn't known, the platform decides. */
function checkBalance(amount: unknown, state: StoreState) {
  const max = getAccount(state)?.balance?.free;
  return typeof max === 'number'
    ? requireRange({ max, valueFormatter: formatAmountText })(amount, {})
    : undefined;
}

const confirmBySms = useSmsDialog('withdraw');

type Amount = { amount: number | string };

/** Withdraws free money to the investor's bank account. */
export const withdrawHandler = modalFormHandler(PREFIX, 'withdraw', apiWithdrawRequest, {
  validation: {
    v2: {
      amount: [required(), requireFloat(), requireRange({ min: 1 })],
      extraValidate({ amount }, messages, state) {
        const message = messages.amount ? undefined : checkBalance(amount, state);
        if (message) {
          messages.amount = message;
        }
      },
      debug: true,
    },
  },
  apiConvertValues: ({ amount }: Amount) => ({ amount: parseFloatExt(amount) }),
  onBeforeSubmit: (values: Amount) => confirmBySms(values),
  *onSuccess(_, { amount }, isSameVisit): Step {
    const sum = formatAmountText(amount);
    yield* put(addToastSuccess(`Заявка на вывод ${sum} со счета инвестора успешно создана.`));
    if (!isSameVisit) {
      // The investor has opened the form again, and may be typing the next amount.
      return;
    }
    if (isInFront('withdraw')) {
      navigate('home');
    } else {
      // The notice about a lost connection may lie over the form. It must not lead back there.
      navigateBackFrom('withdraw');
    }
  },
  onSuccessUpdate: [accountHandler, notificationsV2Handler],
  onFailureUpdate: 'always',
  echo: true,
});

export const { reducer, rootSaga } = assembleDuck(PREFIX, [withdrawHandler]);
