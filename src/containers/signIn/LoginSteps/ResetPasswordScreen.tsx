import { Image, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonRightArrowIcon } from '#/components/icons/Icons';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { PasswordInputField } from '#/components/inputs/PasswordInput/PasswordInput';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageScroll } from '#/components/pages/BlankPage/PageScroll';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { WizardTitle } from '#/components/text/WizardTitle/WizardTitle';
import { focusNext } from '#/platform/focusNext';
import { authScreenResetPasswordFormHandler } from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { styles } from './styles';
import { useLateFocus } from './useLateFocus';

const PICTURE = require('#/img/passport-image.png') as number;

const options = {
  form: authScreenResetPasswordFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

/** The title of a field. Screen readers skip it, because the field's label says the same. */
const Question = ({ children }: { children: string }) => (
  <View aria-hidden>
    <WizardTitle>{children}</WizardTitle>
  </View>
);

function ResetPassword({
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  pristine,
  invalid,
}: BoundProps<typeof options>) {
  const { fieldKey, autoFocus, onFocus } = useLateFocus();
  return (
    <BlankPage white withoutScroll header={<PageHeader title="Сброс пароля" allowBackNavigation />}>
      <PageScroll refresh={{ enabled: false, refreshing: false }} contentStyle={styles.newPassword}>
        <View style={styles.pictureBox}>
          <Image source={PICTURE} style={styles.picture} />
        </View>
        <View style={styles.newPasswordForm}>
          <View style={styles.question}>
            <Question>Введите новый пароль</Question>
            <PasswordInputField
              isNew
              key={fieldKey}
              name={field('password1')}
              label="Введите новый пароль"
              returnKeyType="next"
              submitBehavior="submit"
              autoFocus={autoFocus}
              disabled={formSubmitting}
              onFocus={onFocus}
              onSubmitEditing={focusNext}
            />
          </View>
          <View style={styles.question}>
            <Question>Повторите пароль</Question>
            <PasswordInputField
              isNew
              name={field('password2')}
              label="Повторите пароль"
              returnKeyType="go"
              disabled={formSubmitting}
              onFocus={onFocus}
              onSubmitEditing={handleSubmit}
            />
          </View>
          <FormAlert error={formAlert} />
          <Button
            size="large"
            style={styles.goOn}
            text="Продолжить вход"
            icon={ButtonRightArrowIcon}
            iconPosition="right"
            loading={formBusy}
            disabled={pristine || invalid}
            onClick={handleSubmit}
          />
        </View>
      </PageScroll>
    </BlankPage>
  );
}

/** Lets an investor who has confirmed their phone choose a new password in place of a forgotten one. */
export const ResetPasswordScreen = connectFunctionalComponent(ResetPassword, options);
