import { Button } from '../../components/Button/Button';
import { ButtonsList } from '../../components/ButtonsList/ButtonsList';
import { LogoutButton } from '../../containers/LogoutButton/LogoutButton';
import { OnboardingClearStepsButton } from '../../containers/Onboarding/OnboardingClearStepsButton';
import { useBadgeCount } from '../../state/badge';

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
