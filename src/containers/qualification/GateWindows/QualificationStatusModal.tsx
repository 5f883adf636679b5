import { Image, useWindowDimensions, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ACCOUNT_PASSED_TYPE_MAP } from '#/components/icons/accountPassedTypes';
import { keepUnits } from '#/components/text/Text/amounts';
import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import { accountHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { qualStatusConfirmationModalHandler } from '#/state/wizard';
import { COLOR_PRIMARY__THEMED, FONT_SIZE_XLARGE, useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

const HANDS = {
  light: require('#/img/qualification/popup-hand-icon.png') as number,
  dark: require('#/img/qualification/popup-hand-icon-dark.png') as number,
};

const options = {
  selectors: {
    isOpen: qualStatusConfirmationModalHandler.isOpen,
    account: accountHandler.selector,
  },
  fetch: { account: accountHandler },
  modals: { window: qualStatusConfirmationModalHandler },
} satisfies ConnectOptions;

/** The share of the screen's width that the window takes, and the points that its text can't use of that. */
const CARD_SHARE = 0.9;
const CARD_PADDINGS = 30;

const THANKS = 'Благодарим за подтверждение статуса квалифицированного инвестора!';

function QualificationStatus({ isOpen, account, close_window }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const fontSize = useFittingSize(longestWord(THANKS), {
    width: useWindowDimensions().width * CARD_SHARE - CARD_PADDINGS,
    fontSize: FONT_SIZE_XLARGE,
  });
  const ground = ACCOUNT_PASSED_TYPE_MAP[account?.status?.qualification?.passed_type ?? ''];
  if (!ground) {
    return null;
  }
  const { title, icon: Icon } = ground;
  return (
    <PopupModal isOpen={isOpen === true} onClose={() => close_window()} accessibilityLabel={THANKS}>
      <View style={styles.content}>
        <Image source={choose(HANDS)} style={styles.hand} />
        <Text style={[styles.title, { fontSize }]} accessibilityRole="header">
          {THANKS}
        </Text>
        <Text style={styles.subtitle}>Основание</Text>
        <View style={styles.ground}>
          <View style={styles.tile}>
            <Icon color={choose(COLOR_PRIMARY__THEMED)} />
          </View>
          <Text style={styles.groundText}>{keepUnits(title)}</Text>
        </View>
        <Button text="Отлично" style={styles.done} onClick={() => close_window()} />
      </View>
    </PopupModal>
  );
}

/** Thanks an investor for proving that they are a qualified one, and names the ground. */
export const QualificationStatusModal = connectFunctionalComponent(QualificationStatus, options);
