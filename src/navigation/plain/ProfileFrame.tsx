import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { OnboardingClearStepsButton } from '#/containers/app/Onboarding/OnboardingClearStepsButton';
import { LogoutButton } from '#/containers/signIn/LogoutButton/LogoutButton';
import { useBadgeCount } from '#/state/badge';

export const ProfileFrame = () => (
  <ButtonsList vertical>
    <Button
      text="Автоинвест"
      to="autoinvest"
      badge={useBadgeCount('settings/autoinvest*', false)}
    />
    <Button type="secondary" text="Мультидоступ" to="accounts" />
    <OnboardingClearStepsButton />
    <LogoutButton />
  </ButtonsList>
);
