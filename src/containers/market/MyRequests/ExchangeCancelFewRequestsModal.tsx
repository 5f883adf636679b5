import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { exchangeMyRequestsCancelModalFormHandler } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = {
  selectors: { isOpen: exchangeMyRequestsCancelModalFormHandler.isOpen },
  dispatch: { close: () => exchangeMyRequestsCancelModalFormHandler.close() },
  form: exchangeMyRequestsCancelModalFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = {
  /** The number of selected orders. */
  count: number;
} & BoundProps<typeof options>;

function Confirmation(props: Props) {
  const { count, isOpen, close, handleSubmit, formBusy, formSubmitting } = props;
  const { formAlert } = props;
  return (
    <Modal
      small
      title="Отмена заявок"
      isOpen={isOpen === true}
      // An investor who could close the window now would believe that the orders stay.
      onClose={formSubmitting ? undefined : close}
    >
      <TextParagraph align="center">Подтвердите отмену выбранных заявок</TextParagraph>
      <TextParagraph align="center">{`Выбрано заявок: ${count}`}</TextParagraph>
      <FormAlert error={formAlert} />
      <ButtonsList wide>
        <Button
          size="small"
          type="secondary"
          text="Отмена"
          disabled={formSubmitting}
          onClick={close}
        />
        <Button
          size="small"
          text="Подтвердить"
          loading={formBusy}
          disabled={count === 0}
          onClick={handleSubmit}
        />
      </ButtonsList>
    </Modal>
  );
}

/** Asks before the chosen orders are cancelled. */
export const ExchangeCancelFewRequestsModal = connectFunctionalComponent(Confirmation, options);
