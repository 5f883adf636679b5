import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { useNavigate } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { investLimitLeftModalHandler } from '#/state/requests';
import { openQualificationWizardHandler } from '#/state/wizard';
import { formatAmountShortText } from '#/utils/format';

const options = {
  selectors: { isOpen: investLimitLeftModalHandler.isOpen, accountData: accountHandler.selector },
  fetch: { account: accountHandler },
  modals: { window: investLimitLeftModalHandler },
  dispatch: { qualify: openQualificationWizardHandler.action },
} satisfies ConnectOptions;

function LimitConfirmation(props: BoundProps<typeof options>) {
  const { isOpen, accountData, close_window: close, qualify } = props;
  const navigate = useNavigate();
  const limit = accountData?.status?.qualification?.limit;

  function confirmQualification() {
    close();
    qualify();
  }

  function openMarket() {
    close();
    navigate('market', { tab_id: 'market-requests' });
  }

  return (
    <Modal
      isOpen={isOpen === true}
      accessibilityLabel="Лимит инвестирования"
      onClose={() => close()}
    >
      {limit ? (
        <TextParagraph align="center">
          Вы превысили лимит инвестирования {formatAmountShortText(limit)} в течение календарного
          года для неквалифицированных инвесторов. Без подтверждения квалификации доступны только
          операции на вторичном рынке.
        </TextParagraph>
      ) : (
        <ContentLoader />
      )}
      <ButtonsList vertical wide narrow>
        <Button text="Подтвердить квалификацию" onClick={confirmQualification} />
        <Button type="secondary" text="Вторичный рынок" onClick={openMarket} />
      </ButtonsList>
    </Modal>
  );
}

/** Tells investors that they have invested as much as they may in a year, and what they can still do. */
export const LimitConfirmationModal = connectFunctionalComponent(LimitConfirmation, options);
