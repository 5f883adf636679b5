import { Button } from '#/components/buttons/Button/Button';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Switch } from '#/components/choices/Switch/Switch';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { infoHandler, isTwoFactorOn, profileSecurityTwoFactorFormHandler } from '#/state/profile';

const options = {
  selectors: { isOn: isTwoFactorOn },
  fetch: { infoHandler },
  form: profileSecurityTwoFactorFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = {
  /** The text beside the switch. */
  label: string;
  disabled: boolean;
};

function Toggle({
  label,
  disabled,
  isOn,
  load,
  customSubmit,
  formBusy,
}: Props & BoundProps<typeof options>) {
  if (load.state === 'failed') {
    return <Button outlined size="small" text="Повторить" onClick={load.reload} />;
  }
  return load.state === 'loaded' ? (
    <Switch
      value={isOn}
      disabled={disabled}
      loading={formBusy}
      onChange={() => customSubmit({ enable_2fa: !isOn })}
      accessibilityLabel={label}
    />
  ) : (
    <ThemedActivityIndicator size="small" />
  );
}

/** Switches the code by SMS at each sign-in on and off. */
export const TwoFactorToggleButton = connectFunctionalComponent(Toggle, options);
