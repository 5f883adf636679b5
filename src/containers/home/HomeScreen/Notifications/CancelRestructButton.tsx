import { Button } from '#/components/buttons/Button/Button';
import { useNavigate } from '#/routing/navigate';
import { notificationDetailsModalHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { getDeclinedRestructurings } from '#/state/portfolio';

const options = {
  selectors: { declined: getDeclinedRestructurings },
  dispatch: { closeModal: notificationDetailsModalHandler.close },
} satisfies ConnectOptions;

type CancelRestructProps = {
  /** Id of the event that announced the loan's new terms. */
  eventId: number | string;
  /** True once it is too late to refuse the new terms. */
  isOutdated: boolean;
};

function CancelRestruct({
  eventId,
  isOutdated,
  declined,
  closeModal,
}: CancelRestructProps & BoundProps<typeof options>) {
  const navigate = useNavigate();
  return (
    <Button
      outlined
      text="Отказаться"
      disabled={isOutdated || declined.includes(String(eventId))}
      onClick={() => {
        closeModal();
        // The platform takes the event's id here, in spite of the parameter's name. It may also be a text, which the
        // screen only hands on.
        navigate('cancel-restruct', { loan_id: eventId as number });
      }}
    />
  );
}

export const CancelRestructButton = connectFunctionalComponent(CancelRestruct, options);
