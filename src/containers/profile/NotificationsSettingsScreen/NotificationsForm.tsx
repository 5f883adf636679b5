import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import type { NotificationCategoryFlags, NotificationSettings } from '#/api/profile';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { getPersonalSharedSettings, getSharedSettings } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  getNotificationsInitialValues,
  getProfileInfo,
  notificationsChoiceHandler,
  profileNotificationsHandler,
  profilePushNotificationsHandler,
  togglePushNotifications,
} from '#/state/profile';
import { useLatestValue } from '#/utils/useLatestValue';

import { styles } from './styles';
import { ValueCheckbox, ValueCheckboxField } from './ValueCheckbox';

type Channel = keyof NotificationSettings;
type Category = keyof NotificationCategoryFlags;

const CATEGORIES: readonly (readonly [Category, string])[] = [
  ['new_borrowers', 'Уведомления о новых заемщиках'],
  ['restruct', 'Уведомления о переуступке и реструктуризации'],
  ['news', 'Акции и Новости платформы'],
  ['account', 'Уведомления о состоянии счета'],
  ['periodic', 'Уведомления об аккаунте'],
];

/** Whether notifications of this account come to this phone. The platform, the account and the phone must all agree. */
const isPushLive = (state: StoreState) =>
  getProfileInfo(state)?.push_notifications_enabled === true &&
  getPersonalSharedSettings(state).device_token_registered === true &&
  Boolean(getSharedSettings(state).push_notification_token);

const options = {
  selectors: {
    values: getNotificationsInitialValues,
    choice: notificationsChoiceHandler.selector,
    isLive: isPushLive,
    isPushBusy: profilePushNotificationsHandler.formBusy,
  },
  dispatch: { noteChoice: notificationsChoiceHandler.update, togglePush: togglePushNotifications },
  form: profileNotificationsHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

/** Half of the screen's width less this is the width of each tab. */
const BESIDE_TAB = 20;

function Form({
  values,
  choice,
  isLive,
  isPushBusy,
  noteChoice,
  togglePush,
  customSubmit,
  formBusy,
  formAlert,
}: BoundProps<typeof options>) {
  const [tab, setTab] = useState('push_notifications');
  const width = useWindowDimensions().width / 2 - BESIDE_TAB;
  const isBusy = formBusy || isPushBusy;
  const { getLatest, report } = useLatestValue(choice, (next) => {
    // While another choice is being sent, this does nothing but note the new one, which is sent after that.
    noteChoice(next);
    customSubmit(next);
  });

  function choose(channel: Channel, change: Partial<NotificationCategoryFlags>) {
    const latest = getLatest();
    report({ ...latest, [channel]: { ...latest[channel], ...change } });
  }

  const renderCategories = (channel: Channel, isOff: boolean) =>
    CATEGORIES.map(([category, label]) =>
      channel === 'push' && category === 'restruct' ? (
        <ValueCheckbox key={category} label={label} />
      ) : (
        <ValueCheckboxField
          key={category}
          label={label}
          value={values[channel]?.[category]}
          disabled={isOff}
          onChange={(isOn) => choose(channel, { [category]: isOn })}
        />
      ),
    );

  return (
    <>
      <TabManager
        white
        itemsType="button"
        noPadding
        activeTabId={tab}
        onChange={setTab}
        style={{ width }}
        tabItemsContainerStyles={styles.strip}
      >
        <TabContainer id="push_notifications" title="Push">
          <ValueCheckboxField
            label="Включить Push-уведомления"
            value={isLive}
            loading={isBusy}
            onChange={() => togglePush(!isLive)}
          />
          {renderCategories('push', isBusy || !isLive)}
        </TabContainer>
        <TabContainer id="email_notifications" title="Email">
          {renderCategories('email', isBusy)}
        </TabContainer>
      </TabManager>
      <View style={styles.alert}>
        <FormAlert error={formAlert} />
      </View>
      <ButtonsList>
        <Button type="secondary" text="Назад" to="profile" />
      </ButtonsList>
    </>
  );
}

/** The switches. Each press saves all of them, the others as they are on the platform. */
export const NotificationsForm = connectFunctionalComponent(Form, options);
