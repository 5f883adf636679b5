/*
 * Asks the investor to turn notifications on, in a window whose state lives in the store. Its
 * selector joins the flags of two windows: the offer is hidden while the e-mail question is open,
 * and appears after it if its own flag is still set. Either answer sends an action that tells the
 * choice and then closes the window; accepting switches notifications on first.
 */
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Link } from '#/components/text/Link/Link';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { profileEmailEditModalHandler, togglePushNotifications } from '#/state/profile';
import {
  featuredPushNotificationsClose,
  featuredPushNotificationsEnable,
  notificationsModalHandler,
} from '#/state/push_notifications';
import { useThemeContext } from '#/theme';

import { FeaturedScreen } from '../FeaturedScreen/FeaturedScreen';
import { screenOfWindow } from '../WindowScreen/screenOfWindow';

import { styleBuilder } from './styles';

/**
 * React Native represents a bundled image by a number. The path has to be a literal, because the
 * bundler resolves it, so both variants are named here and the theme picks one at drawing time.
 */
const notificationIconLight = require('#/img/featured/notification-icon.png') as number;
const notificationIconDark = require('#/img/featured/notification-icon-dark.png') as number;

const options = {
  selectors: {
    // Waits while the investor is asked for a missing e-mail address, so that only one question is open at a time.
    isOpen: (state: StoreState) =>
      notificationsModalHandler.isOpen(state) === true &&
      profileEmailEditModalHandler.isOpen(state) !== true,
  },
  dispatch: {
    togglePushNotifications,
    featuredPushNotificationsEnable,
    featuredPushNotificationsClose,
    close: notificationsModalHandler.close,
  },
} satisfies ConnectOptions;

function EnablePushNotifications({ isOpen, ...actions }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();

  // Doesn't wait for the outcome of the switch: the window closes at once, even if the
  // registration fails later.
  function enable() {
    actions.togglePushNotifications(true);
    actions.featuredPushNotificationsEnable();
    actions.close();
  }
  // Serves both the link and the window's `onClose`, so that going back is recorded as a refusal
  // as well, instead of merely hiding the window.
  function refuse() {
    actions.featuredPushNotificationsClose();
    actions.close();
  }

  return (
    <PopupModal isOpen={isOpen} onClose={refuse} accessibilityLabel="Push-уведомления" fitting>
      <FeaturedScreen
        title="Push-уведомления"
        description="Все необходимые уведомления можно получать прямо сейчас"
        image={choose({ light: notificationIconLight, dark: notificationIconDark })}
        footer={
          <ButtonsList vertical wide narrow>
            <Button text="Активировать" onClick={enable} />
            <Link style={styles.refuse} textStyle={styles.refuse__text} onClick={refuse}>
              Не сейчас
            </Link>
          </ButtonsList>
        }
      />
    </PopupModal>
  );
}

/** Offers notifications to an investor who gets none on this phone yet. */
export const EnablePushNotificationsScreen = connectFunctionalComponent(
  EnablePushNotifications,
  options,
);

/** The screen behind this window. */
export const PushNotificationsWindowScreen = screenOfWindow(notificationsModalHandler);
