import { memo } from 'react';
import { View } from 'react-native';

import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { accountHandler } from '#/state/account';
import {
  exchangeLoanBuyHandler,
  exchangeLoanBuyPreviewHandler,
  renewPreview,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { ExactPercentValueConverter, NumberFieldConverter } from '#/utils/fieldConverters';
import { parseFloatExt } from '#/utils/validators';

import { BuyFacts } from './BuyFacts';
import { ofLoan, useFirstPreview, type OrderFormProps, type OrderProps } from './orderForm';
import { OrderTotals } from './OrderTotals';
import { styleBuilder } from './styles';

const dispatch = { renew: (loan_id: number) => renewPreview('buy', loan_id) };

const totalsOptions = {
  selectors: {
    fetched: exchangeLoanBuyPreviewHandler.internalSelector,
    isMoneyLoading: accountHandler.isFetching,
  },
  collections: { preview: setupCollection(exchangeLoanBuyPreviewHandler, ofLoan) },
  dispatch,
  form: exchangeLoanBuyHandler,
  partialForm: true,
} satisfies ConnectOptions;

function BuyTotals(props: OrderProps & BoundProps<typeof totalsOptions>) {
  const { overview, formValues, handleSubmit } = props;
  const { loan, personal } = overview;
  const submit = handleSubmit(
    exchangeLoanBuyHandler.dispatchExt((values) => ({
      ...values,
      loan,
      contract_debt: personal?.contract_debt,
    })),
  );
  return (
    <OrderTotals
      {...props}
      side="buy"
      count={parseFloatExt(formValues.count)}
      price={parseFloatExt(formValues.max_price)}
      submit={submit}
    />
  );
}

/** Bound by itself, so that a typed digit redraws nothing but this and its own field. */
const Totals = connectFunctionalComponent(BuyTotals, totalsOptions);

type FieldsProps = OrderFormProps & { isLocked?: boolean };

/** Memoised, because the first typed digit redraws the form around it: there is something to submit then. */
const Fields = memo(({ overview, onCancel, onFieldsHeight, isLocked }: FieldsProps) => {
  const styles = styleBuilder.use();
  return (
    <>
      <BuyFacts overview={overview} />
      <View
        style={styles.fields}
        onLayout={({ nativeEvent }) => onFieldsHeight(nativeEvent.layout.height)}
      >
        <IncrementalTextInputField
          {...NumberFieldConverter}
          name={exchangeLoanBuyHandler.field('count')}
          label="Контрактов на покупку"
          min={1}
          align="right"
          disabled={isLocked}
        />
        <IncrementalTextInputField
          {...ExactPercentValueConverter}
          name={exchangeLoanBuyHandler.field('max_price')}
          label="Цена"
          min={20}
          max={180}
          step={0.1}
          align="right"
          disabled={isLocked}
        />
        <Totals overview={overview} onCancel={onCancel} />
      </View>
    </>
  );
});

const options = {
  dispatch,
  form: exchangeLoanBuyHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

function BuyForm(props: OrderFormProps & BoundProps<typeof options>) {
  const { overview, onCancel, onFieldsHeight, formSubmitting, renew } = props;
  useFirstPreview(ofLoan({ overview }), renew);
  return <Fields {...{ overview, onCancel, onFieldsHeight }} isLocked={formSubmitting} />;
}

/** Takes an order to buy contracts of a loan. */
export const LoanExchangeBuyForm = connectFunctionalComponent(BuyForm, options);
