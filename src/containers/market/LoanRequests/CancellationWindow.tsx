import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { useTickTimer } from '#/utils/useTickTimer';

/** Seconds in which the investor is to read what the cancellation costs them. */
const READING_TIME = 5;

/** Says what a cancellation leads to. `free` is how many of them a day leave the cashback alone. */
function describeLoss(free: number) {
  const times = free === 1 ? 'одного раза' : `${free} раз`;
  const limit = free > 0 ? `более ${times} в сутки ` : '';
  return `Отмена резерва ${limit}приведет к отключению бонусных программ и аннулированию начисленного бонуса по программе базового и повышенного кэшбека.`;
}

type Props = { isOpen: boolean; free: number; onConfirm: () => void; onClose: () => void };

/** Asks the investor whether to cancel a reserve although that may cost them their cashback. */
export function CancellationWindow({ isOpen, free, onConfirm, onClose }: Props) {
  // Closing the window also begins the countdown anew, so that nobody confirms while it slides away.
  const left = useTickTimer(READING_TIME, [isOpen]);
  return (
    <Modal isOpen={isOpen} title="Подтверждение" onClose={onClose}>
      <TextParagraph align="center">Вы уверены, что хотите отменить заявку?</TextParagraph>
      <TextParagraph align="center">{describeLoss(free)}</TextParagraph>
      <ButtonsList vertical wide narrow>
        <Button
          text={left > 0 ? `Подтвердить (${left})` : 'Подтвердить'}
          disabled={left > 0}
          onClick={onConfirm}
        />
        <Button type="link" text="Отменить" onClick={onClose} />
      </ButtonsList>
    </Modal>
  );
}
