import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import {
  AccountsActionIcon,
  ApiActionIcon,
  BonusActionIcon,
  EducationActionIcon,
  FriendsActionIcon,
  NotificationsActionIcon,
  QualificationActionIcon,
  ReviewActionIcon,
} from '#/components/icons/ActionIcons';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { UpdateAppButton } from '#/containers/app/UpdateAppButton/UpdateAppButton';
import { navigate } from '#/routing/navigate';
import {
  accountFeaturesHandler,
  showAppReviewReminder,
  updatePersonalSharedSettings,
} from '#/state/account';
import { AccountFeaturesType } from '#/state/account/enums';
import {
  addToastSuccess,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { onboardingClearStepsFormHandler, OnboardingStepKey } from '#/state/onboarding';
import { completeAddress } from '#/utils/platformAddress';

import { QualificationRow } from './QualificationRow';

const options = {
  selectors: {
    features: accountFeaturesHandler.selector,
    clearOnboardingStepsSubmitting: onboardingClearStepsFormHandler.formBusy,
  },
  dispatch: {
    updatePersonalSettings: updatePersonalSharedSettings,
    showReview: () => showAppReviewReminder({ forced: true }),
    addToastSuccess,
    clearOnboardingSteps: () => onboardingClearStepsFormHandler.submit({}),
  },
  fetch: { accountFeaturesHandler },
} satisfies ConnectOptions;

function Rows({
  features,
  clearOnboardingStepsSubmitting,
  updatePersonalSettings,
  showReview,
  addToastSuccess: tell,
  clearOnboardingSteps,
}: BoundProps<typeof options>) {
  // Such an account has its bonuses in a menu of their own, which the home screen opens.
  const hasBonusMenu = features?.features?.includes(AccountFeaturesType.BONUS_MENU);

  function restoreAlerts() {
    updatePersonalSettings({ closed_alerts: undefined });
    tell('Скрытые уведомления восстановлены.');
    navigate('home');
  }

  return (
    <ActionButtonGroup title="Информация">
      {!hasBonusMenu && (
        <>
          <ActionButton text="Бонусная программа" icon={BonusActionIcon} to="bonuses" />
          <ActionButton text="Друзьям" icon={FriendsActionIcon} to="profile-friends" />
        </>
      )}
      <QualificationRow />
      <OnboardingSequence
        stepKey={OnboardingStepKey.MultiAccess}
        spotMargin={-1}
        block
        title="Мультидоступ"
        content={
          <TextParagraph white>
            Здесь можно добавить дополнительные профили и переключаться между ними
          </TextParagraph>
        }
        hrefPrev="home"
        hrefNext="market"
      >
        <ActionButton text="Мультидоступ" icon={AccountsActionIcon} to="accounts" />
      </OnboardingSequence>
      <ActionButton text="Оставить отзыв" icon={ReviewActionIcon} onClick={showReview} />
      <UpdateAppButton />
      <ActionButton
        text="Пройти обучение"
        icon={EducationActionIcon}
        onClick={clearOnboardingSteps}
      >
        {clearOnboardingStepsSubmitting && <ThemedActivityIndicator size="small" />}
      </ActionButton>
      <ActionButton
        text="Правила платформы"
        icon={QualificationActionIcon}
        href={completeAddress('/doc-view/rules')}
      />
      <ActionButton
        text="Политика конфиденциальности"
        icon={AccountsActionIcon}
        href={completeAddress('/privacy-policy/')}
      />
      <ActionButton text="Tolvaro API (β)" icon={ApiActionIcon} to="integrations" />
      <ActionButton
        text="Показать уведомления"
        icon={NotificationsActionIcon}
        last
        onClick={restoreAlerts}
      />
    </ActionButtonGroup>
  );
}

export const Information = connectFunctionalComponent(Rows, options);
