import { View } from 'react-native';

import type { ContractPayment, ContractPaymentStatus } from '#/api/portfolioContract';
import { keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { addUp } from '#/utils/addUp';
import { formatAmountShortText, formatAmountText, formatDate } from '#/utils/format';
import { findKnown, isKnown } from '#/utils/orNewer';

import { paymentStyleBuilder } from './paymentStyles';

const LABELS = {
  next: 'Ожидает оплаты',
  paid: 'Оплачен',
  paid_overdue: 'Оплачен с просрочкой',
  overdue: 'Просрочен',
  default: 'Дефолт',
} satisfies Record<ContractPaymentStatus, string>;

/** The debt that is left: what the borrower still owes before the first unpaid payment. */
export function getRemainingDebt(payments: readonly ContractPayment[]): number {
  const unpaid = payments.find(({ status }) => status !== 'paid' && status !== 'paid_overdue');
  return addUp(unpaid?.principal_debt, unpaid?.principal);
}

function PaymentRow({ status, date, principal, interest, tax }: ContractPayment) {
  const styles = paymentStyleBuilder.use();
  const look = styles[`label__${isKnown(LABELS, status) ? status : 'next'}`];
  return (
    <View style={styles.row}>
      <View style={styles.state}>
        <Text style={[styles.label, look]}>{findKnown(LABELS, status) ?? 'Статус неизвестен'}</Text>
        <Text style={styles.note}>{formatDate(date)}</Text>
      </View>
      <View>
        <Text style={[styles.note, styles.note__right]}>Платеж</Text>
        <Text style={styles.amount}>
          {keepUnits(formatAmountShortText(addUp(principal, interest) - tax))}
        </Text>
      </View>
    </View>
  );
}

/** The payments of a loan, made and expected, and the debt that is left. */
export function PaymentTable({ payments }: { payments: readonly ContractPayment[] }) {
  const styles = paymentStyleBuilder.use();
  return (
    <View style={styles.card}>
      {payments.map((payment) => (
        <PaymentRow key={payment.id} {...payment} />
      ))}
      <View style={styles.rest}>
        <Text style={styles.note}>Остаток:</Text>
        <Text style={styles.amount}>{keepUnits(formatAmountText(getRemainingDebt(payments)))}</Text>
      </View>
    </View>
  );
}
