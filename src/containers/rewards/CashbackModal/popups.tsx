import type { AccountCashback } from '#/api/rewards';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { exportDocument } from '#/components/text/exportDocument/exportDocument';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import type { WindowOpenState } from '#/components/windows/NativeWindow/NativeWindow';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';

import type { readCashbackChoice } from './cashbackChoice';
import { CashbackConfirmationModalContent } from './CashbackConfirmationModalContent';
import { ConfirmButton } from './ConfirmButton';
import { MoreCashbackInfo } from './MoreCashbackInfo';
import { StrategyNotice } from './StrategyNotice';

type PopupProps = { isOpen: WindowOpenState | undefined; onClose: () => void };

type NotePopupProps = PopupProps & {
  isEnabled: boolean;
  isBusy: boolean;
  onConfirm: () => void;
};

/** Warns an investor who has already earned the raise of a category that a larger one begins anew. */
export const NotePopup = ({ isEnabled, isBusy, onConfirm, ...popup }: NotePopupProps) => (
  <PopupModal {...popup} title="Подтвердите выбор" fitting>
    <TextParagraph>
      До того момента, как общая сумма пополнений за месяц достигнет нового уровня, начисление
      кэшбека будет производиться по базовым условиям.
    </TextParagraph>
    <StrategyNotice />
    <ButtonsList vertical wide>
      <Button text="Подтвердить" disabled={!isEnabled} loading={isBusy} onClick={onConfirm} />
      <Button type="secondary" text="Отмена" onClick={popup.onClose} />
    </ButtonsList>
  </PopupModal>
);

type ConfirmPopupProps = PopupProps & {
  cashback: AccountCashback;
  choice: ReturnType<typeof readCashbackChoice>;
  isBusy: boolean;
  onConfirm: () => void;
};

/** Gives the investor the time to read what can't be taken back. */
export const ConfirmPopup = ({
  cashback,
  choice: { chosen, selection, canEdit },
  isBusy,
  onConfirm,
  ...popup
}: ConfirmPopupProps) => (
  <PopupModal {...popup} isShared title="Подтвердите выбор" fitting notClosable>
    {chosen && selection && (
      <CashbackConfirmationModalContent
        cashback={cashback}
        selectedCondition={chosen}
        selection={selection}
        isCashbackEdit={canEdit}
      />
    )}
    <ButtonsList vertical wide narrow>
      <ConfirmButton loading={isBusy} onClick={onConfirm} />
      <Button type="secondary" text="Отмена" disabled={isBusy} onClick={popup.onClose} />
    </ButtonsList>
  </PopupModal>
);

type RulesPopupProps = PopupProps & { cashback: AccountCashback; send: (name: string) => void };

export function RulesPopup({ cashback, send, ...popup }: RulesPopupProps) {
  const { rule_url } = cashback;
  return (
    <PopupModal {...popup} isShared title="Подробные условия">
      <MoreCashbackInfo cashback={cashback} />
      <ButtonsList vertical wide narrow>
        {rule_url && (
          <Button
            type="link"
            text="Подробнее"
            onClick={() => {
              send('investor-cashback--rules-click');
              exportDocument(rule_url);
            }}
          />
        )}
        <Button text="Понятно" onClick={popup.onClose} />
      </ButtonsList>
    </PopupModal>
  );
}
