import { memo } from 'react';
import { View } from 'react-native';

import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { accountHandler } from '#/state/account';
import {
  exchangeLoanSellHandler,
  exchangeLoanSellPreviewHandler,
  renewPreview,
  salePrice,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { FieldPercentValueConverter, NumberFieldConverter } from '#/utils/fieldConverters';
import { parseFloatExt } from '#/utils/validators';

import { ofLoan, useFirstPreview, type OrderFormProps, type OrderProps } from './orderForm';
import { OrderTotals } from './OrderTotals';
import { styleBuilder } from './styles';

const dispatch = { renew: (loan_id: number) => renewPreview('sell', loan_id) };

const totalsOptions = {
  selectors: {
    fetched: exchangeLoanSellPreviewHandler.internalSelector,
    isMoneyLoading: accountHandler.isFetching,
  },
  collections: { preview: setupCollection(exchangeLoanSellPreviewHandler, ofLoan) },
  dispatch,
  form: exchangeLoanSellHandler,
  partialForm: true,
} satisfies ConnectOptions;

function SellTotals(props: OrderProps & BoundProps<typeof totalsOptions>) {
  const { overview, formValues, handleSubmit } = props;
  const { loan, personal } = overview;
  const submit = handleSubmit(
    exchangeLoanSellHandler.dispatchExt((values) => ({
      ...values,
      loan,
      contract_debt: personal?.contract_debt ?? 0,
    })),
  );
  return (
    <OrderTotals
      {...props}
      side="sell"
      count={parseFloatExt(formValues.count)}
      price={salePrice(formValues.min_price)}
      submit={submit}
    />
  );
}

/** Bound by itself, so that a typed digit redraws nothing but this and its own field. */
const Totals = connectFunctionalComponent(SellTotals, totalsOptions);

type FieldsProps = OrderFormProps & { isLocked?: boolean };

/** Memoised, because the first typed digit redraws the form around it: there is something to submit then. */
const Fields = memo(({ overview, onCancel, onFieldsHeight, isLocked }: FieldsProps) => {
  const styles = styleBuilder.use();
  const owned = overview.personal?.contracts_count;
  return (
    <View
      style={styles.fields}
      onLayout={({ nativeEvent }) => onFieldsHeight(nativeEvent.layout.height)}
    >
      <IncrementalTextInputField
        {...NumberFieldConverter}
        name={exchangeLoanSellHandler.field('count')}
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
        name={exchangeLoanSellHandler.field('min_price')}
        label="Цена"
        min={10}
        max={180}
        step={0.1}
        align="right"
        disabled={isLocked}
      />
      <Totals overview={overview} onCancel={onCancel} />
    </View>
  );
});

const options = {
  dispatch,
  form: exchangeLoanSellHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

function SellForm(props: OrderFormProps & BoundProps<typeof options>) {
  const { overview, onCancel, onFieldsHeight, formSubmitting, renew } = props;
  useFirstPreview(ofLoan({ overview }), renew);
  return <Fields {...{ overview, onCancel, onFieldsHeight }} isLocked={formSubmitting} />;
}

/** Takes an order to sell contracts of a loan. */
export const LoanExchangeSellForm = connectFunctionalComponent(SellForm, options);
