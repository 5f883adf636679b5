import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import {
  AutoinvestActionIcon,
  DocumentsActionIcon,
  NotificationsActionIcon,
  PasswordActionIcon,
  RatesActionIcon,
  RequisitesActionIcon,
  ThemeActionIcon,
} from '#/components/icons/ActionIcons';
import { Text } from '#/components/text/Text/Text';
import { infoHandler } from '#/state/account';
import { getAccountTypeName } from '#/state/account/enums';
import { useBadgeCount } from '#/state/badge';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { useThemeContext } from '#/theme';

import { TARIFF_CONFIGURATION_MAP } from '../tariffs/tariffConfiguration';

import { styles } from './styles';

const options = {
  selectors: { info: infoHandler.selector },
  fetch: { infoHandler },
} satisfies ConnectOptions;

/** The name of a tariff in its colour. Draws nothing for an unknown one. */
function TariffName({ type = 0 }: { type?: number }) {
  const { choose } = useThemeContext();
  const name = getAccountTypeName(type);
  const look = TARIFF_CONFIGURATION_MAP[type];
  return name && look ? (
    <Text style={[styles.tariff, { color: choose(look.text) }]}>{name.toUpperCase()}</Text>
  ) : null;
}

const Settings = ({ info }: BoundProps<typeof options>) => (
  <ActionButtonGroup title="Настройки аккаунта">
    <ActionButton text="Автоинвест" icon={AutoinvestActionIcon} to="autoinvest">
      <BadgeIcon value={useBadgeCount('settings/autoinvest*', false)} />
    </ActionButton>
    <ActionButton text="Тарифы" icon={RatesActionIcon} to="profile-tariffs">
      <TariffName type={info?.account_type} />
    </ActionButton>
    <ActionButton text="Реквизиты" icon={RequisitesActionIcon} to="profile-credentials" />
    <ActionButton text="Безопасность" icon={PasswordActionIcon} to="security" />
    <ActionButton text="Документы" icon={DocumentsActionIcon} to="documents" />
    <ActionButton text="Справки" icon={DocumentsActionIcon} to="references" />
    <ActionButton text="Уведомления" icon={NotificationsActionIcon} to="notifications-settings" />
    <ActionButton text="Тема приложения" icon={ThemeActionIcon} to="appearance-settings" last />
  </ActionButtonGroup>
);

export const AccountSettings = connectFunctionalComponent(Settings, options);
