import { useState } from 'react';
import { View } from 'react-native';

import type { ExchangeLoanOverview, ExchangeOrderPreview, OrderSide } from '#/api/marketExchange';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { Modal } from '#/components/windows/Modal/Modal';
import type { FormProps } from '#/state/framework/form/withForm';

import { listTotals } from './orderFigures';
import type { OrderProps } from './orderForm';
import { styleBuilder } from './styles';
import { TABLE } from './tableLook';
import { useLastPreview, type PreviewFetch } from './useLastPreview';

type Props = OrderProps & {
  side: OrderSide;
  count: number;
  price: number;
  /** What the platform says of this very count and price, and how the last requests for that went, by the loan's id. */
  preview?: ExchangeOrderPreview;
  fetched: Readonly<Record<string, PreviewFetch>>;
  renew: (loan_id: number) => void;
  submit: () => void;
} & Pick<FormProps, 'formAlert' | 'invalid'> & {
    formBusy: boolean;
    formSubmitting?: boolean;
  };

const VERBS = { buy: 'Купить', sell: 'Продать' };

/** Loans that have been in trouble are only bought after a question. Low payment discipline alone doesn't count. */
const needsConsent = ({ loan }: ExchangeLoanOverview) =>
  loan.restructured === true ||
  (loan.overdue_days ?? 0) > 0 ||
  (loan.history_overdue_days ?? 0) > 0;

function Consent({ isOpen, onClose, onAgree, sending }: ConsentProps) {
  return (
    <Modal
      small
      isOpen={isOpen}
      onClose={onClose}
      title="Подтверждение приобретения займа с повышенным риском"
    >
      <TextParagraph align="center">
        Вы точно уверены, что желаете приобрести подобный контракт?
      </TextParagraph>
      <ButtonsList wide>
        <Button type="secondary" text="Отмена" onClick={onClose} />
        <Button text="Подтвердить" {...sending} onClick={onAgree} />
      </ButtonsList>
    </Modal>
  );
}

type ConsentProps = {
  isOpen: boolean;
  /** Whether the order can be sent now. Its figures may have to be loaded again while the question is open. */
  sending: { loading?: boolean; disabled?: boolean };
  onClose: () => void;
  onAgree: () => void;
};

type Messages = Pick<Props, 'count' | 'price' | 'formAlert'> & { refusal?: string };

/**
 * Returns the one message about the order. What came of the last submit counts until the investor changes the order. After a
 * lost sale, for example, the preview only says that there is nothing left to sell, but the investor must learn why.
 */
function useMessage({ count, price, formAlert, refusal }: Messages) {
  const [submitted, setSubmitted] = useState({ count, price, formAlert });
  if (submitted.formAlert !== formAlert) {
    setSubmitted({ count, price, formAlert });
  }
  const isChanged = submitted.count !== count || submitted.price !== price;
  return isChanged ? refusal || formAlert : formAlert || refusal;
}

/** What an order costs or brings, and the buttons that place it. */
export function OrderTotals(props: Props) {
  const { side, overview, count, price, preview, renew, submit, onCancel } = props;
  const { formAlert, invalid, formBusy, formSubmitting } = props;
  const { loan, personal } = overview;
  const styles = styleBuilder.use();
  const [isAsking, setAsking] = useState(false);
  const fetched = props.fetched[loan.loan_id];
  const order = { side, personal, count, price, preview };
  const { hasFailed, isOld, figures } = useLastPreview(order, fetched);
  const refusal = hasFailed ? fetched?.refusal : undefined;
  const message = useMessage({ count, price, formAlert, refusal });
  const { rows, total } = listTotals(figures);
  const canTrade = (figures.preview?.available_count ?? 0) > 0;
  const isOverdue = side === 'sell' && loan.active_overdue === true;
  const isPreviewing = !invalid && !hasFailed && (!fetched || fetched.fetching === true);
  const sending = {
    loading: formBusy || isPreviewing,
    disabled: invalid || isOld || isOverdue,
  };

  function press() {
    if (side === 'buy' && needsConsent(overview)) {
      setAsking(true);
    } else {
      submit();
    }
  }

  return (
    <>
      {hasFailed && !refusal && <LoadFailure onRetry={() => renew(loan.loan_id)} />}
      {!hasFailed && (
        <View style={isOld && styles.totals__old}>
          <DataTable {...TABLE} data={rows} />
          <DataTable {...TABLE} boldTitles large data={[total]} />
        </View>
      )}
      <FormAlert error={message} />
      <View style={styles.buttons}>
        <ButtonsList wide narrow>
          <Button type="secondary" text="Отмена" disabled={formSubmitting} onClick={onCancel} />
          <Button text={canTrade ? VERBS[side] : 'Выставить заявку'} {...sending} onClick={press} />
        </ButtonsList>
      </View>
      {side === 'buy' && needsConsent(overview) && (
        <Consent
          isOpen={isAsking}
          sending={sending}
          onClose={() => setAsking(false)}
          onAgree={() => {
            setAsking(false);
            submit();
          }}
        />
      )}
    </>
  );
}
