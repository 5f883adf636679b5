import { Button } from '#/components/buttons/Button/Button';
import { ButtonRightArrowIcon, PhoneIcon } from '#/components/icons/Icons';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import type { ScreenProps } from '#/routing/navigate';
import { AuthScreenAction, authScreenPhoneFormHandler } from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { endSmsDialog } from '#/state/sms';

import { PrivacyAgreementFooter } from '../PrivacyAgreementFooter/PrivacyAgreementFooter';

import { cleanPhone } from './phoneNumber';
import { useDialogEnd } from './useDialogEnd';

const { Login, Register } = AuthScreenAction;

const options = {
  dispatch: { endDialog: endSmsDialog },
  form: authScreenPhoneFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

function Phone({
  route,
  endDialog,
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  invalid,
}: ScreenProps<'login-phone'> & BoundProps<typeof options>) {
  useDialogEnd(endDialog);
  const action = route.params?.action === Register ? Register : Login;
  const submit = handleSubmit(authScreenPhoneFormHandler.submitExt(action));
  return (
    <BlankScreen
      title="Введите номер телефона"
      allowBackNavigation
      footer={<PrivacyAgreementFooter />}
    >
      <TextInputField
        name={field('phone')}
        label="Номер телефона"
        normalize={cleanPhone}
        keyboardType="phone-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        returnKeyType="next"
        autoFocus
        disabled={formSubmitting}
        left={<PhoneIcon />}
        onSubmitEditing={submit}
      />
      {action === Register && (
        <TextInputField
          name={field('promocode')}
          label="Промокод"
          autoCorrect={false}
          returnKeyType="next"
          disabled={formSubmitting}
          onSubmitEditing={submit}
        />
      )}
      <Button
        size="large"
        text={action === Register ? 'Получить код' : 'Продолжить'}
        icon={ButtonRightArrowIcon}
        iconPosition="right"
        loading={formBusy}
        disabled={invalid}
        onClick={submit}
      />
      <FormAlert error={formAlert} />
    </BlankScreen>
  );
}

/** The first step of both a sign-in and a registration. */
export const PhoneScreen = connectFunctionalComponent(Phone, options);
