import { memo, useEffect, useEffectEvent, type ComponentType } from 'react';
import { View } from 'react-native';

import type { ExchangeLoan, ExchangeLoanOverview, OrderSide } from '#/api/marketExchange';
import { renewPreview, type exchangeLoanBuyPreviewHandler } from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import type { SubmitForm } from '#/state/framework/form/withForm';

import { ofLoan, type OrderFormProps, type OrderProps } from './orderForm';
import { OrderTotals } from './OrderTotals';
import { styleBuilder } from './styles';

export type FieldsProps = { overview: ExchangeLoanOverview; isLocked?: boolean };

type OrderForm = {
  side: OrderSide;
  form: NonNullable<ConnectOptions['form']>;
  preview: typeof exchangeLoanBuyPreviewHandler;
  getCount(state: StoreState): number;
  getPrice(state: StoreState): number;
  /** Makes the function that submits the form's values with the loan. */
  send(order: { loan: ExchangeLoan; contract_debt?: number }): SubmitForm<never>;
  /** Stands above the fields. */
  Facts?: ComponentType<Pick<OrderProps, 'overview'>>;
  Fields: ComponentType<FieldsProps>;
};

/** Makes the form of an order, with its totals and its buttons. */
export function connectOrderForm({ side, form, preview, Facts, Fields, ...order }: OrderForm) {
  const dispatch = { renew: (loan_id: number) => renewPreview(side, loan_id) };

  const totalsOptions = {
    selectors: {
      count: order.getCount,
      price: order.getPrice,
      fetched: preview.internalSelector,
    },
    collections: { preview: setupCollection(preview, ofLoan) },
    dispatch,
    form,
    formItem: ofLoan,
    includeFormValues: false,
    partialForm: true,
  } satisfies ConnectOptions;

  /** Bound by itself, so that a typed digit redraws nothing but this and its own field. */
  const Totals = connectFunctionalComponent(
    (props: OrderProps & BoundProps<typeof totalsOptions>) => {
      const { loan, personal } = props.overview;
      const send = order.send({ loan, contract_debt: personal?.contract_debt });
      return <OrderTotals {...props} side={side} submit={props.handleSubmit(send)} />;
    },
    totalsOptions,
  );

  /** Memoised, because the first typed digit redraws the form around it: there is something to submit then. */
  const Content = memo(
    ({ overview, onCancel, onFieldsHeight, isLocked }: OrderFormProps & { isLocked?: boolean }) => (
      <>
        {Facts && <Facts overview={overview} />}
        <View
          style={styleBuilder.use().fields}
          onLayout={({ nativeEvent }) => onFieldsHeight(nativeEvent.layout.height)}
        >
          <Fields overview={overview} isLocked={isLocked} />
          <Totals overview={overview} onCancel={onCancel} />
        </View>
      </>
    ),
  );

  const options = {
    dispatch,
    form,
    formItem: ofLoan,
    includeFormValues: false,
  } satisfies ConnectOptions;

  function Form(props: OrderFormProps & BoundProps<typeof options>) {
    const { overview, onCancel, onFieldsHeight, formSubmitting, renew } = props;
    // A preview from before belongs to what the investor had typed then.
    const begin = useEffectEvent(() => renew(ofLoan({ overview })));
    useEffect(() => begin(), []);
    return <Content {...{ overview, onCancel, onFieldsHeight }} isLocked={formSubmitting} />;
  }

  return connectFunctionalComponent(Form, options);
}
