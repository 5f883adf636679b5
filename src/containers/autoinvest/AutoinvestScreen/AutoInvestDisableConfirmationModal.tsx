import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Link } from '#/components/text/Link/Link';
import { ListItem, OrderedList } from '#/components/text/Lists/Lists';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { useNavigate } from '#/routing/navigate';
import { common } from '#/theme';
import { useTickTimer } from '#/utils/useTickTimer';

type Props = { isOpen: boolean; onClose: () => void; onConfirm: () => void };

/** Seconds in which the investor can read what they lose, before they can confirm. */
const TIME_TO_READ = 5;

/** Asks the investor whether to switch autoinvest off, and tells what they lose by that. */
export function AutoInvestDisableConfirmationModal({ isOpen, onClose, onConfirm }: Props) {
  const left = useTickTimer(TIME_TO_READ, [isOpen]);
  const navigate = useNavigate();
  const openBonuses = () => {
    onClose();
    navigate('bonuses');
  };
  return (
    <Modal title="Отключить автоинвест?" isOpen={isOpen} onClose={onClose}>
      <TextParagraph>
        <Text style={common.h_text_bold}>
          Вы уверены, что желаете отключить автоинвестирование?
        </Text>
      </TextParagraph>
      <OrderedList>
        <ListItem>
          В этом случае все действующие{' '}
          <Link inline onClick={openBonuses}>
            бонусные спецпрограммы
          </Link>{' '}
          прекратят действие без возможности возобновления.
        </ListItem>
        <ListItem>Все индивидуальные настройки автоинвестирования будут отключены.</ListItem>
      </OrderedList>
      <TextParagraph size="small">
        По статистике платформы автоинвестирование повышает среднюю доходность инвестора более чем
        на 200 базисных пунктов (2%) за счет улучшения диверсификации и скорости распределения
        средств.
      </TextParagraph>
      <TextParagraph size="small">
        Если вы желаете снизить риск инвестирования на платформе, мы рекомендуем повысить уровень
        диверсификации по риск-сегментам до 1%.
      </TextParagraph>
      <ButtonsList wide>
        <Button type="secondary" text="Отмена" onClick={onClose} />
        <Button
          text={left > 0 ? `Отключить (${left})` : 'Отключить'}
          disabled={left > 0}
          onClick={onConfirm}
        />
      </ButtonsList>
    </Modal>
  );
}
