import { apiWithdrawRequest } from '#/api/funds';
import { isInFront, navigate, navigateBackFrom } from '#/routing/navigate';
import { formatAmountText } from '#/utils/format';
import { parseFloatExt, required, requireFloat, requireRange } from '#/utils/validators';

import { accountHandler, getAccount } from '../account';
import {
  addToastSuccess,
  assembleDuck,
  modalFormHandler,
  onEvery,
  put,
  type StoreState,
} from '../framework';
import { useSmsDialog } from '../sms';

export const PREFIX = 'withdraw';

/** Only free money can be withdrawn. If the balance isn't known, the platform decides. */
function getLimit(state: StoreState) {
  const free = getAccount(state)?.balance?.free;
  return { max: typeof free === 'number' ? free : undefined, valueFormatter: formatAmountText };
}

const confirmBySms = useSmsDialog('withdraw');

type Amount = { amount: number | string };

/** Withdraws free money to the investor's bank account. */
export const withdrawHandler = modalFormHandler(PREFIX, 'withdraw', apiWithdrawRequest, {
  validation: {
    v2: {
      amount: [required(), requireFloat(), requireRange({ min: 1 }), requireRange(getLimit)],
      debug: true,
    },
  },
  apiConvertValues: ({ amount }: Amount) => ({ amount: parseFloatExt(amount) }),
  onBeforeSubmit: (values: Amount) => confirmBySms(values),
  onSuccess: (_, { amount }) =>
    put(
      addToastSuccess(
        `Заявка на вывод ${formatAmountText(amount)} со счета инвестора успешно создана.`,
      ),
    ),
  moveOn() {
    if (isInFront('withdraw')) {
      navigate('home');
    } else {
      // The notice about a lost connection may lie over the form. It must not lead back there.
      navigateBackFrom('withdraw');
    }
  },
  settledBy: [accountHandler],
  title: 'Вывод средств',
  echo: true,
});

/** The amount that the investor has typed may be too much for the balance that has just come. */
const checkAmountAgain = onEvery(accountHandler.FETCH_DONE, () => put(withdrawHandler.formCheck()));

export const { reducer, rootSaga } = assembleDuck(PREFIX, [withdrawHandler], checkAmountAgain);
