import { View } from 'react-native';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { getSharedSettings, sharedSettingsHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { RowCheckboxField } from './RowCheckboxField';

const options = {
  selectors: { sharedSettings: getSharedSettings },
  dispatch: { updateSharedSettings: sharedSettingsHandler.update },
} satisfies ConnectOptions;

const THEMES = [
  { theme: 'light', label: 'Светлая тема' },
  { theme: 'dark', label: 'Темная тема' },
  { theme: 'system', label: 'Автоматически менять' },
] as const;

const Appearance = ({
  sharedSettings: { theme: chosen = 'system' },
  updateSharedSettings,
}: BoundProps<typeof options>) => (
  <BlankPage white header={<PageHeader title="Тема приложения" allowBackNavigation />}>
    <View accessibilityRole="radiogroup">
      {THEMES.map(({ theme, label }) => (
        <RowCheckboxField
          key={theme}
          label={label}
          field={theme}
          checked={theme === chosen}
          onClick={(field) => updateSharedSettings({ theme: field })}
        />
      ))}
    </View>
  </BlankPage>
);

/** The choice between the light and the dark theme, or that of the phone. It applies to all accounts on this phone. */
export const AppearanceSettingsScreen = connectFunctionalComponent(Appearance, options);
