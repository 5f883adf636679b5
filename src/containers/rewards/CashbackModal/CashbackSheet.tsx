import { memo } from 'react';
import { View } from 'react-native';

import type { AccountCashback } from '#/api/rewards';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Switch } from '#/components/choices/Switch/Switch';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Link } from '#/components/text/Link/Link';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';

import { getNominativeMonthName } from '../CashbackCards/cashbackTexts';

import { BaseCashbackCard } from './BaseCashbackCard';
import type { readCashbackChoice } from './cashbackChoice';
import { CashbackItem } from './CashbackItem';
import type { SelectCashback } from './CashbackItemButton';
import { ScrollTo } from './ScrollTo';
import { StrategyNotice } from './StrategyNotice';
import { styleBuilder } from './styles';
import { TableRow } from './TableRow';
import { TotalCashbackLabel } from './TotalCashbackLabel';

export type CashbackSheetProps = {
  cashback: AccountCashback;
  choice: ReturnType<typeof readCashbackChoice>;
  accountType: number | undefined;
  hasStrategy: boolean;
  /** True while a choice is being stored, and while the app finds out whether one was whose answer was lost. */
  isBusy: boolean;
  /** True only while a choice is being stored. */
  isSubmitting: boolean;
  error: string | null | undefined;
  onHeight: (height: number) => void;
  scrollTarget: number | undefined;
  onSelect: SelectCashback;
  onExtraChange: (isExtra: boolean) => void;
  onMore: () => void;
  onDone: () => void;
  onEdit: () => void;
  onClose: () => void;
};

const TableHeader = memo(function TableHeader() {
  const styles = styleBuilder.use();
  const caption = (text: string) => <Text style={styles.caption}>{text}</Text>;
  return (
    <TableRow first={caption('Минимальная сумма пополнения')}>
      <View style={styles.column}>{caption('Повышение доходности')}</View>
      <View style={styles.column}>{caption('Повышение срока действия')}</View>
    </TableRow>
  );
});

function ExtraRow(props: Pick<CashbackSheetProps, 'onExtraChange' | 'choice'>) {
  const { onExtraChange, choice } = props;
  const styles = styleBuilder.use();
  return (
    <View style={styles.extra}>
      <View style={styles.extraTexts}>
        <Text style={styles.extraTitle}>Экстра кэшбек</Text>
        <Text style={styles.extraHint}>Доступен один раз во время прохождения квалификации</Text>
      </View>
      <Switch
        value={choice.isExtra}
        onChange={onExtraChange}
        disabled={choice.isFinal}
        accessibilityLabel="Экстра кэшбек"
      />
    </View>
  );
}

/** What the window for the month's cashback shows. */
export function CashbackSheet(props: CashbackSheetProps) {
  const { cashback, choice, accountType, hasStrategy, isBusy, error, onSelect } = props;
  const { selection, active_amount = -1, conditions = [], boost_available } = cashback;
  const { chosen, editable, canEdit, isFinal, progress, showsExtra } = choice;
  const styles = styleBuilder.use();
  const month = getNominativeMonthName(cashback.start_date);
  const isTaken = Boolean(selection);
  return (
    <View onLayout={({ nativeEvent }) => props.onHeight(nativeEvent.layout.height)}>
      <ScrollTo y={props.scrollTarget} />
      <BaseCashbackCard cashback={cashback} accountType={accountType} />
      <Text style={styles.title} accessibilityRole="header">
        {isTaken ? 'Выбранные категории на ' : 'Активируйте бонусные категории на '}
        {month}
      </Text>
      {isTaken && chosen && active_amount >= 0 && (
        <View style={styles.progress}>
          <HorizontalProgressBar
            size="large"
            type="success"
            showLabel
            useStripes
            value={progress}
            minValue={0}
            maxValue={chosen.min_amount}
            accessibilityLabel="Пополнено"
          />
        </View>
      )}
      <TableHeader />
      {conditions.map((item, index) => {
        const isEditable = editable.includes(item);
        return (
          <CashbackItem
            key={item.condition_id}
            cashback={cashback}
            item={item}
            index={index}
            selectCashback={item === chosen ? choice.selection : undefined}
            showExtraBonus={showsExtra && (!isTaken || isEditable)}
            isLocked={isFinal}
            isDimmed={canEdit && !isEditable}
            isCashbackEdit={canEdit && isEditable}
            onSelect={onSelect}
          />
        );
      })}
      {cashback.extra_condition_available && <ExtraRow {...props} />}
      <View style={styles.totalRow}>
        <Text style={styles.totalTitle}>Итог:</Text>
        <TotalCashbackLabel
          cashback={cashback}
          selectedCondition={chosen}
          selection={choice.selection}
        />
      </View>
      {boost_available && (
        <TextParagraph size="small">
          Размер доступных бонусов указан с учетом персонального предложения от вашего менеджера.
        </TextParagraph>
      )}
      <Link style={styles.more} onClick={props.onMore}>
        Подробные условия
      </Link>
      <StrategyNotice />
      {!isTaken && !chosen && hasStrategy && (
        <TextParagraph>Выберите категорию, чтобы продолжить.</TextParagraph>
      )}
      <FormAlert error={error} />
      <ButtonsList vertical wide narrow>
        {!isTaken && (
          <Button
            text="Готово"
            disabled={!chosen || !hasStrategy}
            loading={isBusy}
            onClick={props.onDone}
          />
        )}
        {canEdit && (
          <Button
            text="Изменить"
            disabled={!chosen || !editable.includes(chosen)}
            loading={isBusy}
            onClick={props.onEdit}
          />
        )}
        <Button
          type="secondary"
          text="Закрыть"
          disabled={props.isSubmitting}
          onClick={props.onClose}
        />
      </ButtonsList>
    </View>
  );
}
