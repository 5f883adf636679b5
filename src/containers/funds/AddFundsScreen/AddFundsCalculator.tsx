import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import {
  connectToReadField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { TextInput } from '#/components/inputs/TextInput/TextInput';
import {
  AutoInvestCalculatorResultItem,
  formatSums,
} from '#/containers/autoinvest/Forecast/AutoInvestCalculatorResult';
import { accountFeaturesHandler, infoHandler } from '#/state/account';
import { AccountFeaturesType } from '#/state/account/enums';
import { accountCashbackHandler, accountCashbackModalHandler } from '#/state/account_cashback';
import {
  autoInvestInfoHandler,
  autoInvestSettingsHandler,
  getAutoinvestInfo,
} from '#/state/autoinvest';
import { forecastOfSettings } from '#/state/autoinvest/forecast';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type FieldName,
} from '#/state/framework';
import { common } from '#/theme';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    ratings: getAutoinvestInfo,
    accountInfo: infoHandler.selector,
    cashback: accountCashbackHandler.selector,
  },
  dispatch: { cashbackOpen: accountCashbackModalHandler.open },
  fetch: {
    settings: autoInvestSettingsHandler,
    ratings: autoInvestInfoHandler,
    accountInfo: infoHandler,
    cashback: accountCashbackHandler,
  },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** The amount to top up: a number, or the text that is being typed. */
  value: unknown;
};

/** Writes what the amount should earn in a year. Without the saved settings nobody knows, and there are dashes. */
function useIncome({ settings, ratings, accountInfo, value }: Props, bonus: boolean) {
  const initial = isEmptyValue(value) ? 0 : parseFloatExt(value);
  const accountType = accountInfo?.account_type;
  return useMemo(() => {
    const forecast =
      settings && ratings.length > 0
        ? forecastOfSettings(settings, ratings, {
            initial,
            bonus,
            accountType,
            strategy: settings.strategy || 'balanced',
          })
        : undefined;
    return formatSums(forecast?.minIncomeReinvestment, forecast?.maxIncomeReinvestment);
  }, [accountType, bonus, initial, ratings, settings]);
}

function Calculator(props: Props) {
  const { cashback, cashbackOpen, load } = props;
  const plain = useIncome(props, false);
  const withCashback = useIncome(props, true);
  // The offer waits until it is known whether the investor has taken it, so that it doesn't appear and go again.
  const isOffered = cashback ? !cashback.selection : !load.isFetching && load.state !== 'new';
  return (
    <View>
      <AutoInvestCalculatorResultItem
        title="Ожидаемый доход в год от суммы пополнения:"
        hint="Прогноз доходности является приблизительным. Фактическая доходность может быть как выше, так и ниже указанного значения."
        content={plain}
      />
      {isOffered && (
        <>
          <AutoInvestCalculatorResultItem
            title="Ожидаемый доход в год от суммы пополнения с кэшбеком:"
            content={withCashback}
            highlightedValue
          />
          <Button
            text="Подключить повышенный кэшбек"
            style={common.h_mt_10}
            onClick={() => cashbackOpen()}
          />
        </>
      )}
    </View>
  );
}

/** What an amount would earn in a year by the investor's settings, and with the cashback that is offered. */
const AddFundsCalculator = connectFunctionalComponent(Calculator, options);

/** The same for the amount in a form's field. */
const AddFundsCalculatorField = connectToReadField(({ value }: Pick<BoundFieldProps, 'value'>) => (
  <AddFundsCalculator value={value} />
));

/** The same for an amount that is only entered to see the forecast. */
function TriedAmount() {
  const [amount, setAmount] = useState<unknown>(0);
  return (
    <>
      <TextInput
        label="Сумма пополнения"
        value={amount}
        onChange={setAmount}
        keyboardType="decimal-pad"
        {...FieldAmountValueConverter}
      />
      <AddFundsCalculator value={amount} />
    </>
  );
}

const blockOptions = {
  // The tabs around the block load the features.
  selectors: { features: accountFeaturesHandler.selector },
} satisfies ConnectOptions;

type BlockProps = BoundProps<typeof blockOptions> & {
  /** The field with the amount to top up. Without one, the block has an input of its own. */
  amount?: FieldName;
};

const ForecastBlock = ({ features, amount }: BlockProps) =>
  features?.features.includes(AccountFeaturesType.INCOME_CALCULATOR) ? (
    <Block shadow noDelimiter>
      {amount ? <AddFundsCalculatorField name={amount} /> : <TriedAmount />}
    </Block>
  ) : null;

/** The forecast for accounts that have this feature. */
export const AddFundsForecast = connectFunctionalComponent(ForecastBlock, blockOptions);
