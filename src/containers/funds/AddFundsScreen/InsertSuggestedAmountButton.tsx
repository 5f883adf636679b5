import { Button } from '#/components/buttons/Button/Button';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { sbpPaymentFormHandler } from '#/state/payment';
import { formatAmountShortText } from '#/utils/format';

const options = {
  dispatch: { touch: sbpPaymentFormHandler.formTouchField },
  form: sbpPaymentFormHandler,
  partialForm: true,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = { amount: number };

function InsertAmount({ amount, formChangeField, touch }: Props & BoundProps<typeof options>) {
  const insert = () => {
    formChangeField('amount', amount);
    // The amount may lie above the investor's limit. Only a touched field says so.
    touch('amount');
  };
  return (
    <Button
      type="alternative"
      size="xsmall"
      text={formatAmountShortText(amount)}
      onClick={insert}
    />
  );
}

/** Puts a suggested amount into the field. */
export const InsertSuggestedAmountButton = connectFunctionalComponent(InsertAmount, options);
