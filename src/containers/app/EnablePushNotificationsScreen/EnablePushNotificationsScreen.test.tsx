/*
 * Opens the offer of notifications and answers it in three ways, then checks that the window is
 * gone, which answer was sent and whether a registration was submitted. Going back has to count as
 * putting the offer off.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { profilePushNotificationsHandler } from '#/state/profile';
import {
  FEATURED_PUSH_NOTIFICATIONS_CLOSE,
  FEATURED_PUSH_NOTIFICATIONS_ENABLE,
  notificationsModalHandler,
} from '#/state/push_notifications';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { EnablePushNotificationsScreen } from './EnablePushNotificationsScreen';

useSandbox();
useLog();

const press = (name: string) => () => fireEvent.press(screen.getByText(name));

it.each([
  {
    name: 'accepts it',
    answer: press('Активировать'),
    action: FEATURED_PUSH_NOTIFICATIONS_ENABLE,
    registrations: 1,
  },
  {
    name: 'puts it off',
    answer: press('Не сейчас'),
    action: FEATURED_PUSH_NOTIFICATIONS_CLOSE,
    registrations: 0,
  },
  {
    name: 'goes back',
    // `fireEvent` climbs from the element to the nearest parent that handles the event, so the
    // button serves as a way to reach the window around it.
    answer: () => fireEvent(screen.getByText('Активировать'), 'requestClose'),
    action: FEATURED_PUSH_NOTIFICATIONS_CLOSE,
    registrations: 0,
  },
])('the offer of notifications closes when the investor $name', async (investor) => {
  const { dispatch, countOf } = await renderScreen({}, <EnablePushNotificationsScreen />);
  dispatch(notificationsModalHandler.open());
  investor.answer();
  expect(screen.queryByText('Push-уведомления')).not.toBeOnTheScreen();
  const answers = [FEATURED_PUSH_NOTIFICATIONS_ENABLE, FEATURED_PUSH_NOTIFICATIONS_CLOSE];
  // The filter keeps the actions that were sent at least once, so this also proves that the
  // opposite answer wasn't sent.
  expect(answers.filter(countOf)).toEqual([investor.action]);
  expect(countOf(profilePushNotificationsHandler.SUBMIT)).toBe(investor.registrations);
});
