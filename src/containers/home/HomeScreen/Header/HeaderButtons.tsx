import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';

import { BadgeIcon, nameCount } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { useNavigate, type PlainRouteName } from '#/routing/navigate';
import { accountFeaturesHandler } from '#/state/account';
import { AccountFeaturesType } from '#/state/account/enums';
import { badgesConfigurationHandler, useBadgeCount } from '#/state/badge';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { OnboardingStepKey } from '#/state/onboarding';

import { headerBonusIcon, headerSettingsIcon } from './headerIcons';
import { styleBuilder } from './styles';

const ABOUT_SETTINGS =
  'Здесь вся основная информация о вашем профиле и доступные для скачивания документы.';
const ABOUT_BONUSES =
  'Также здесь вы можете найти информацию о действующих бонусных программах и свою реферальную ссылку, ' +
  'чтобы поделиться ею с друзьями.';

const options = {
  selectors: { features: accountFeaturesHandler.selector },
  fetch: { accountFeaturesHandler, badgesConfigurationHandler },
} satisfies ConnectOptions;

function Buttons({ features }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const hasBonuses = features?.features?.includes(AccountFeaturesType.BONUS_MENU) ?? false;
  const news = useBadgeCount('settings/*');
  return (
    <OnboardingSequence
      stepKey={OnboardingStepKey.Settings}
      spotMargin={3}
      title="Настройки"
      content={
        <TextParagraph white>
          {hasBonuses ? `${ABOUT_SETTINGS} ${ABOUT_BONUSES}` : ABOUT_SETTINGS}
        </TextParagraph>
      }
      hrefNext="profile"
    >
      <View style={styles.buttons}>
        {hasBonuses && (
          <RoundButton to="bonuses-tabs" name="Бонусы">
            {headerBonusIcon}
          </RoundButton>
        )}
        <RoundButton to="profile" name={news > 0 ? `Настройки, ${nameCount(news)}` : 'Настройки'}>
          {headerSettingsIcon}
          <BadgeIcon value={news} style={styles.badge} />
        </RoundButton>
      </View>
    </OnboardingSequence>
  );
}

/** The buttons that open the investor's bonuses, if the account has any, and their settings. */
export const HeaderButtons = connectFunctionalComponent(Buttons, options);

type RoundButtonProps = { to: PlainRouteName; name: string; children: ReactNode };

function RoundButton({ to, name, children }: RoundButtonProps) {
  const styles = styleBuilder.use();
  const navigate = useNavigate();
  return (
    <Pressable
      style={({ pressed }) => [styles.button, pressed && styles.button__pressed]}
      onPress={() => navigate(to)}
      hitSlop={5}
      accessibilityRole="button"
      accessibilityLabel={name}
    >
      {children}
    </Pressable>
  );
}
