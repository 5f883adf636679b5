import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { Text } from '#/components/text/Text/Text';
import { getStoreUrl } from '#/state/app_version';

import { AppVersions } from '../AppVersions/AppVersions';

import { styleBuilder } from './styles';

/** How far the phone's font size may enlarge the title. Beyond that, its longest word wouldn't fit into a line. */
const TITLE_MAX_SCALE = 1.2;

/** Shown in place of the app when the platform no longer supports its version. */
export function AppNotSupportedScreen() {
  const styles = styleBuilder.use();
  return (
    <BlankScreen>
      <Text style={styles.title} maxFontSizeMultiplier={TITLE_MAX_SCALE} accessibilityRole="header">
        Данная версия приложения не поддерживается
      </Text>
      <AppVersions />
      <ButtonsList>
        <Button text="Обновить" href={getStoreUrl()} />
      </ButtonsList>
    </BlankScreen>
  );
}
