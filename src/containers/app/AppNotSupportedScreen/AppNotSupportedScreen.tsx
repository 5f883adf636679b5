import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { Text } from '#/components/text/Text/Text';
import { getStoreUrl } from '#/state/app_version';

import { AppVersions } from '../AppVersions/AppVersions';

import { styleBuilder } from './styles';

/** The longest word of the title then fills its line; larger type would break it. */
const TITLE_MAX_SCALE = 1.2;

/** Stands in the way of a version that the platform no longer serves. */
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
