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
  ['accepts', press('Активировать'), FEATURED_PUSH_NOTIFICATIONS_ENABLE, 1],
  ['puts it off', press('Не сейчас'), FEATURED_PUSH_NOTIFICATIONS_CLOSE, 0],
  [
    'goes back',
    () => fireEvent(screen.getByText('Активировать'), 'requestClose'),
    FEATURED_PUSH_NOTIFICATIONS_CLOSE,
    0,
  ],
])('the offer of notifications ends when the investor %s', async (_, answer, told, registered) => {
  const { dispatch, countOf } = await renderScreen({}, <EnablePushNotificationsScreen />);
  dispatch(notificationsModalHandler.open());
  answer();
  expect(screen.queryByText('Push-уведомления')).not.toBeOnTheScreen();
  const answers = [FEATURED_PUSH_NOTIFICATIONS_ENABLE, FEATURED_PUSH_NOTIFICATIONS_CLOSE];
  expect(answers.filter(countOf)).toEqual([told]);
  expect(countOf(profilePushNotificationsHandler.SUBMIT)).toBe(registered);
});
