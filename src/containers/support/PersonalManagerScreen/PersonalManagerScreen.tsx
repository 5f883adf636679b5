import { View } from 'react-native';

import type { AccountManager } from '#/api/support';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { EmailIcon, PhoneIcon, TelegramIcon, WhatsAppIcon } from '#/components/icons/Icons';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Text } from '#/components/text/Text/Text';
import { managerHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_SECONDARY_LIGHT, COLOR_WARNING } from '#/theme';
import {
  buildEmailLink,
  buildPhoneLink,
  buildTelegramLink,
  buildWhatsAppLink,
  formatPhoneNumber,
} from '#/utils/format/contacts';

import { getManagerRole, ManagerPhoto } from './manager';
import { styleBuilder } from './styles';

const options = {
  selectors: { manager: managerHandler.selector },
  fetch: { manager: managerHandler },
} satisfies ConnectOptions;

function Contacts({ manager }: { manager: AccountManager }) {
  const { telegram_username: userName, phone, email } = manager;
  const look = { type: 'secondary', textStyle: styleBuilder.use().contact } as const;
  const number = phone && formatPhoneNumber(phone);
  return (
    <ButtonsList vertical>
      {userName && (
        <Button
          {...look}
          icon={TelegramIcon}
          text={`@${userName}`}
          href={buildTelegramLink(userName)}
        />
      )}
      {phone && (
        <Button
          {...look}
          icon={WhatsAppIcon}
          text={number}
          accessibilityLabel={`WhatsApp ${number}`}
          href={buildWhatsAppLink(phone)}
        />
      )}
      {phone && (
        <Button
          {...look}
          icon={<PhoneIcon color={COLOR_SECONDARY_LIGHT} />}
          text={number}
          accessibilityLabel={`Позвонить ${number}`}
          href={buildPhoneLink(phone)}
        />
      )}
      {email && (
        <Button
          {...look}
          icon={<EmailIcon color={COLOR_WARNING} />}
          // The invisible blank lets a long address go on in a second line there, and not in the middle of a name.
          text={email.replace('@', '\u200B@')}
          href={buildEmailLink(email)}
        />
      )}
    </ButtonsList>
  );
}

function PersonalManager({ manager, load }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  return (
    <BlankPage white header={<PageHeader title="Персональный менеджер" allowBackNavigation />}>
      <Loaded load={load}>
        {manager && (
          <>
            <View style={styles.head}>
              <ManagerPhoto manager={manager} size={100} />
              <Text style={styles.name}>{manager.name}</Text>
              <Text style={styles.role}>{getManagerRole(manager)}</Text>
            </View>
            <Contacts manager={manager} />
          </>
        )}
      </Loaded>
    </BlankPage>
  );
}

/** The investor's manager at the platform, and the ways to reach them. */
export const PersonalManagerScreen = connectFunctionalComponent(PersonalManager, options);
