import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { OnboardingClearStepsButton } from '#/containers/app/Onboarding/OnboardingClearStepsButton';
import { LogoutButton } from '#/containers/signIn/LogoutButton/LogoutButton';
import { useBadgeCount } from '#/state/badge';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { openQualificationWizardHandler } from '#/state/wizard';

const options = {
  dispatch: { openQualification: openQualificationWizardHandler.action },
} satisfies ConnectOptions;

const Profile = (props: BoundProps<typeof options>) => (
  <ButtonsList vertical>
    <Button
      text="Автоинвест"
      to="autoinvest"
      badge={useBadgeCount('settings/autoinvest*', false)}
    />
    <Button type="secondary" text="Мультидоступ" to="accounts" />
    <Button type="secondary" text="Квалификация" onClick={() => props.openQualification()} />
    <Button type="secondary" text="Реквизиты" to="profile-credentials" />
    <Button type="secondary" text="Документы" to="documents" />
    <Button type="secondary" text="Справки" to="references" />
    <OnboardingClearStepsButton />
    <LogoutButton />
  </ButtonsList>
);

export const ProfileFrame = connectFunctionalComponent(Profile, options);
