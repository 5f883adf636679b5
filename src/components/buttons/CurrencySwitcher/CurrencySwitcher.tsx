import { View } from 'react-native';

import { CURRENCY_MODELS, CurrencyType } from '#/state/currency';

import { Button } from '../Button/Button';

import { styles } from './styles';

const NAMES: Readonly<Record<CurrencyType, string>> = {
  [CurrencyType.RUB]: 'В рублях',
  [CurrencyType.USD]: 'В долларах',
  [CurrencyType.EUR]: 'В евро',
};

export type CurrencySwitcherProps = {
  currency?: CurrencyType;
  onChange: (type: CurrencyType) => unknown;
};

export const CurrencySwitcher = ({
  currency = CurrencyType.RUB,
  onChange,
}: CurrencySwitcherProps) => (
  <View style={styles.switcher}>
    {CURRENCY_MODELS.map(({ type, currency: text }) => {
      const isCurrent = type === currency;
      return (
        <Button
          key={type}
          type={isCurrent ? 'default' : 'secondary'}
          size="xsmall"
          round
          text={text}
          style={styles.button}
          textStyle={!isCurrent && styles.text__other}
          selected={isCurrent}
          accessibilityLabel={NAMES[type]}
          onClick={() => onChange(type)}
        />
      );
    })}
  </View>
);
