import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { useFirstKeyboard } from '#/components/windows/NativeWindow/useFirstKeyboard';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import { EmailField, type EmailFieldProps } from '#/containers/signIn/EmailField/EmailField';
import { useNetworkNotice } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import { logout } from '#/state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { profileEmailEditModalHandler } from '#/state/profile';

import { styles } from './styles';

const options = {
  selectors: {
    isOpen: profileEmailEditModalHandler.isOpen,
    hasBalance: (state: StoreState) => (accountHandler.selector(state)?.balance?.total ?? 0) > 0,
  },
  dispatch: { signOut: logout },
  fetch: { account: accountHandler },
  form: profileEmailEditModalHandler,
  includeFormValues: false,
  // Keeps what was typed while the app asks for the PIN, which removes all screens.
  partialForm: true,
} satisfies ConnectOptions;

/** A component of its own, because `useFirstKeyboard` has to run when the window's content appears. */
function FirstField(props: EmailFieldProps) {
  useFirstKeyboard();
  return <EmailField {...props} autoFocus />;
}

function EmailInput({
  isOpen,
  hasBalance,
  signOut,
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  pristine,
  invalid,
}: BoundProps<typeof options>) {
  const isNoticeOpen = useNetworkNotice();
  const openState = useModalManagerOpenState('email-input', isOpen === true);
  return (
    <PopupModal
      // Null hides the window, and keeps what was typed.
      isOpen={openState && isNoticeOpen ? null : openState}
      title={hasBalance ? 'Укажите ваш E-mail' : 'Добро пожаловать в Tolvaro'}
      notClosable
    >
      {hasBalance && (
        <TextParagraph>
          Мы заметили, что ваш e-mail не указан. Заполните его, чтобы раньше всех узнавать о
          проводимых акциях и новостях платформы
        </TextParagraph>
      )}
      <FirstField name={field('email')} disabled={formSubmitting} onSubmitEditing={handleSubmit} />
      <FormAlert error={formAlert} />
      <ButtonsList vertical wide>
        <Button
          text="Сохранить"
          loading={formBusy}
          disabled={pristine || invalid}
          onClick={handleSubmit}
        />
        <Link style={styles.leave} onClick={() => signOut()}>
          Выйти
        </Link>
      </ButtonsList>
    </PopupModal>
  );
}

/** Asks an investor without an e-mail address for one. It can't be closed, but the investor may sign out. */
export const EmailInputModal = connectFunctionalComponent(EmailInput, options);
