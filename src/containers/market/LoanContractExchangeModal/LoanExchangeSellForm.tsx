import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import {
  exchangeLoanSellHandler,
  exchangeLoanSellPreviewHandler,
  salePrice,
} from '#/state/exchange';
import { FieldPercentValueConverter, NumberFieldConverter } from '#/utils/fieldConverters';
import { parseFloatExt } from '#/utils/validators';

import { connectOrderForm, type FieldsProps } from './connectOrderForm';

const { dispatchExt, field, formValues } = exchangeLoanSellHandler;

function Fields({ overview, isLocked }: FieldsProps) {
  const owned = overview.personal?.contracts_count;
  return (
    <>
      <IncrementalTextInputField
        {...NumberFieldConverter}
        name={field('count')}
        label="Контрактов на продажу"
        postfix={`/ ${owned ?? '-'}`}
        min={1}
        // More can be typed. The platform then says why that can't be sold.
        max={owned}
        align="right"
        disabled={isLocked}
      />
      <IncrementalTextInputField
        {...FieldPercentValueConverter}
        name={field('min_price')}
        label="Цена"
        min={10}
        max={180}
        step={0.1}
        align="right"
        disabled={isLocked}
      />
    </>
  );
}

/** Takes an order to sell contracts of a loan. */
export const LoanExchangeSellForm = connectOrderForm({
  side: 'sell',
  form: exchangeLoanSellHandler,
  preview: exchangeLoanSellPreviewHandler,
  getCount: (state) => parseFloatExt(formValues(state)?.count),
  getPrice: (state) => salePrice(formValues(state)?.min_price),
  send: (order) => dispatchExt((values) => ({ ...values, ...order })),
  Fields,
});
