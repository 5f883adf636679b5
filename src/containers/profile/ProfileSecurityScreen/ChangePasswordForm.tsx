import { Block } from '#/components/blocks/Block/Block';
import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { PasswordInputField } from '#/components/inputs/PasswordInput/PasswordInput';
import { SetupPinButton } from '#/containers/signIn/PinCode/SetupPinButton';
import { navigateBack } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { profilePasswordHandler } from '#/state/profile';

const options = {
  form: profilePasswordHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

const renderPinButton = (open: () => void) => (
  <ActionButton border primary text="Изменить PIN-код" onClick={open} />
);

const Form = ({
  field,
  handleSubmit,
  formBusy,
  formSubmitting = false,
  formAlert,
}: BoundProps<typeof options>) => (
  <>
    <Block title="Смена пароля" noMargin>
      <PasswordInputField
        name={field('old_password')}
        label="Текущий пароль"
        disabled={formSubmitting}
      />
      <PasswordInputField
        isNew
        name={field('password')}
        label="Новый пароль"
        disabled={formSubmitting}
      />
      <PasswordInputField
        isNew
        name={field('password_confirm')}
        label="Подтвердите пароль"
        disabled={formSubmitting}
      />
      <FormAlert error={formAlert} />
    </Block>
    <Block noDelimiter>
      <SetupPinButton button={renderPinButton} />
    </Block>
    <ButtonsList>
      <Button
        type="secondary"
        text="Отмена"
        disabled={formSubmitting}
        onClick={() => navigateBack('profile')}
      />
      <Button text="Изменить" loading={formBusy} onClick={handleSubmit} />
    </ButtonsList>
  </>
);

/** The fields for a new password, and the way to a new PIN. */
export const ChangePasswordForm = connectFunctionalComponent(Form, options);
