import { Button } from '#/components/buttons/Button/Button';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { authScreenEmailFormHandler, getRegistrationDoubt } from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { CopyrightFooter } from '../CopyrightFooter/CopyrightFooter';
import { EmailField } from '../EmailField/EmailField';

import { LockedPhone } from './LockedPhone';
import { useLateFocus } from './useLateFocus';

const options = {
  selectors: { doubt: getRegistrationDoubt },
  form: authScreenEmailFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

function Email({
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  doubt,
  pristine,
  invalid,
}: BoundProps<typeof options>) {
  const { fieldKey, autoFocus, onFocus } = useLateFocus();
  return (
    <BlankScreen title="Укажите Email" allowBackNavigation footer={<CopyrightFooter />}>
      <LockedPhone />
      <EmailField
        key={fieldKey}
        name={field('email')}
        autoFocus={autoFocus}
        disabled={formSubmitting}
        onFocus={onFocus}
        onSubmitEditing={handleSubmit}
      />
      <Button
        size="large"
        text="Создать"
        loading={formBusy}
        disabled={pristine || invalid}
        onClick={handleSubmit}
      />
      <FormAlert error={formAlert} warning={doubt} />
    </BlankScreen>
  );
}

/** The last step of a registration. */
export const EmailScreen = connectFunctionalComponent(Email, options);
