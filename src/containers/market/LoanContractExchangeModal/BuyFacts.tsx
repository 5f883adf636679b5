import { Text } from '#/components/text/Text/Text';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { accountHandler } from '#/state/account';
import { exchangeLoanBuyPreviewHandler } from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatAmountText, formatPercentExt } from '#/utils/format';

import { ofLoan, type OrderProps } from './orderForm';
import { styleBuilder } from './styles';
import { TABLE } from './tableLook';
import { useLastPreview } from './useLastPreview';

type Props = Pick<OrderProps, 'overview'>;

const rateOptions = {
  selectors: { fetched: exchangeLoanBuyPreviewHandler.internalSelector },
  collections: { preview: setupCollection(exchangeLoanBuyPreviewHandler, ofLoan) },
} satisfies ConnectOptions;

function RateText({ overview, preview, fetched }: Props & BoundProps<typeof rateOptions>) {
  const styles = styleBuilder.use();
  const last = useLastPreview({ preview }, fetched[ofLoan({ overview })]);
  const rate = last.hasFailed ? undefined : last.figures.preview?.ytm;
  return (
    <Text style={last.isOld && styles.rate__old}>
      {formatPercentExt(rate, { fractionDigits: 2, addSpace: false })}
    </Text>
  );
}

const Rate = connectFunctionalComponent(RateText, rateOptions);

const options = {
  selectors: { account: accountHandler.selector },
  fetch: { accountHandler },
} satisfies ConnectOptions;

function Facts({ overview, account }: Props & BoundProps<typeof options>) {
  const { free, safe } = account?.balance ?? {};
  return (
    <DataTable
      {...TABLE}
      data={[
        {
          title: 'Номинальная цена контракта',
          value: formatAmountText(overview.personal?.contract_debt),
        },
        { title: 'Свободно', value: formatAmountText(Number(free) - Number(safe)) },
        { title: 'Эффективная ставка', value: <Rate overview={overview} /> },
      ]}
    />
  );
}

/** What a buyer needs to know: the nominal price, their money, and the rate that the order would bring. */
export const BuyFacts = connectFunctionalComponent(Facts, options);
