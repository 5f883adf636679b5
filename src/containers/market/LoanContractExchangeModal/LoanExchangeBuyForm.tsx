import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { exchangeLoanBuyHandler, exchangeLoanBuyPreviewHandler } from '#/state/exchange';
import { ExactPercentValueConverter, NumberFieldConverter } from '#/utils/fieldConverters';
import { parseFloatExt } from '#/utils/validators';

import { BuyFacts } from './BuyFacts';
import { connectOrderForm, type FieldsProps } from './connectOrderForm';

const { dispatchExt, field, formValues } = exchangeLoanBuyHandler;

const Fields = ({ isLocked }: FieldsProps) => (
  <>
    <IncrementalTextInputField
      {...NumberFieldConverter}
      name={field('count')}
      label="Контрактов на покупку"
      min={1}
      align="right"
      disabled={isLocked}
    />
    <IncrementalTextInputField
      {...ExactPercentValueConverter}
      name={field('max_price')}
      label="Цена"
      min={20}
      max={180}
      step={0.1}
      align="right"
      disabled={isLocked}
    />
  </>
);

/** Takes an order to buy contracts of a loan. */
export const LoanExchangeBuyForm = connectOrderForm({
  side: 'buy',
  form: exchangeLoanBuyHandler,
  preview: exchangeLoanBuyPreviewHandler,
  getCount: (state) => parseFloatExt(formValues(state)?.count),
  getPrice: (state) => parseFloatExt(formValues(state)?.max_price),
  send: (order) => dispatchExt((values) => ({ ...values, ...order })),
  Facts: BuyFacts,
  Fields,
});
