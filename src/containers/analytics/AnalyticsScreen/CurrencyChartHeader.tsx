import { CurrencySwitcher } from '#/components/buttons/CurrencySwitcher/CurrencySwitcher';
import { Header, type HeaderProps } from '#/components/pages/Header/Header';
import type { CurrencyType } from '#/state/currency';

type Props = Pick<HeaderProps, 'title' | 'hint' | 'value'> & {
  currency: CurrencyType;
  onCurrencyChanged: (currency: CurrencyType) => void;
};

/** The header of a chart that can be shown in several currencies. The choice is the chart's own, not the app's. */
export const CurrencyChartHeader = ({ currency, onCurrencyChanged, ...header }: Props) => (
  <Header {...header}>
    <CurrencySwitcher currency={currency} onChange={onCurrencyChanged} />
  </Header>
);
