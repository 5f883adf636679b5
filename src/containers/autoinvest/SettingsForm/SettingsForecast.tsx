import { useMemo } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { accountHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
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
} from '#/state/framework';

import { AutoInvestCalculatorResult } from '../Forecast/AutoInvestCalculatorResult';

const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    ratings: getAutoinvestInfo,
    balance: (state) => accountHandler.selector(state)?.balance,
  },
  fetch: { ratings: autoInvestInfoHandler, account: accountHandler },
} satisfies ConnectOptions;

function Forecast({ settings, ratings, balance, load }: BoundProps<typeof options>) {
  const initial = balance ? balance.total - balance.safe : Number.NaN;
  const forecast = useMemo(
    () =>
      // The limits for each rating take no part in it, also for accounts that have them.
      settings &&
      forecastOfSettings(settings, ratings, { initial, accountType: AccountType.Regular }),
    [settings, ratings, initial],
  );
  return (
    <Block title="Прогноз" noDelimiter noPadding noPaddingHeader>
      <Loaded load={load}>
        {forecast && (
          <AutoInvestCalculatorResult
            expectedIncome={forecast}
            expectedYield={forecast}
            expectedCapital={forecast}
          />
        )}
      </Loaded>
    </Block>
  );
}

/** What the investor's money should earn in a year by the saved settings. It doesn't follow unsaved changes. */
export const SettingsForecast = connectFunctionalComponent(Forecast, options);
