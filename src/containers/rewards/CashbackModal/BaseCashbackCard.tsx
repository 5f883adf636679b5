import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { Image, View } from 'react-native';

import type { AccountCashback } from '#/api/rewards';
import { Text } from '#/components/text/Text/Text';
import { AccountType, CashbackFirstPaymentBonusType } from '#/state/account/enums';
import {
  COLOR_GRADIENT_SECONDARY,
  COLOR_PREMIUM__DARK,
  COLOR_SECONDARY,
  COLOR_TITLE_ACTIVE,
  degToVector2,
  useThemeContext,
} from '#/theme';
import { formatDate } from '#/utils/format';
import { isEmptyValue } from '#/utils/validators';

import { CashbackInterestPromote } from '../CashbackCards/CashbackInterestPromote';
import { monthWord } from '../CashbackCards/cashbackTexts';

import { styleBuilder } from './styles';

const PICTURE = require('#/img/base-cashback.png') as number;

const PREMIUM = { light: COLOR_TITLE_ACTIVE, dark: COLOR_PREMIUM__DARK };

const REFERRAL = ['#0838E1', '#51F894'] as const;

/** The card's colours by the kind of the bonus for the first top-up. */
const BOOST_COLORS: Readonly<Record<string, readonly [string, string]>> = {
  [CashbackFirstPaymentBonusType.BLOGGER]: ['#6708E1', '#F86F51'],
  [CashbackFirstPaymentBonusType.NEW_INVESTOR]: ['#4147D1', '#6CDDC2'],
  [CashbackFirstPaymentBonusType.REFERRAL_PARTNER]: REFERRAL,
  [CashbackFirstPaymentBonusType.REFERRAL_FRIEND]: REFERRAL,
};

function useColors(
  { first_payment_boost, first_payment_bonus_type = '' }: AccountCashback,
  isPremium: boolean,
): readonly [string, string, ...string[]] {
  const { choose } = useThemeContext();
  if (isPremium || !first_payment_boost) {
    const color = isPremium ? choose(PREMIUM) : COLOR_SECONDARY;
    return [color, color];
  }
  return BOOST_COLORS[first_payment_bonus_type] ?? COLOR_GRADIENT_SECONDARY.colors;
}

type Props = { cashback: AccountCashback; accountType: number | undefined };

/** What the investor gets for every top-up of the month. */
export const BaseCashbackCard = memo(function BaseCashbackCard({ cashback, accountType }: Props) {
  const styles = styleBuilder.use();
  const isPremium = accountType === AccountType.Premium || accountType === AccountType.Ultra;
  const colors = useColors(cashback, isPremium);
  const { base_interest_rate, base_term, old, first_payment_boost } = cashback;
  const { first_payment_boost_expiration_date: expiration } = cashback;
  return (
    <LinearGradient colors={colors} {...degToVector2(115)} style={styles.base}>
      <View style={styles.baseTexts}>
        <Text style={styles.baseTitle}>
          {first_payment_boost
            ? 'Бонус за первое пополнение'
            : `Базовый кэшбек ${isPremium ? '(Premium)' : ''}`.trim()}
        </Text>
        <Text style={styles.baseText}>
          <CashbackInterestPromote
            newTotalInterestRate={base_interest_rate}
            oldBaseInterestRate={old?.base_interest_rate}
            white
          />
          {'\u00a0годовых на сумму любого пополнения на '}
          {!isEmptyValue(base_term) && `${base_term} `.replace('.', ',') + monthWord(base_term)}
        </Text>
        {first_payment_boost && expiration && (
          <Text style={styles.baseText}>Действует до {formatDate(expiration)}</Text>
        )}
      </View>
      <Image source={PICTURE} style={styles.basePicture} />
    </LinearGradient>
  );
});
