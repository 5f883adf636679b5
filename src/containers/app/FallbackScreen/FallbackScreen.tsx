/*
 * Offers two ways out of a crash: going back, which is left to the caller's retry, and reloading
 * the app. Only the reload has a state of its own, which shows on its button.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Text } from '#/components/text/Text/Text';
import { log } from '#/log';
import { reloadApp } from '#/platform/scriptUpdates';

import { PlaceholderImage } from './PlaceholderImage';
import { styleBuilder } from './styles';

/** Shown in place of the app after an error has stopped it from being drawn. */
export function FallbackScreen({ onBackClicked }: { onBackClicked: () => void }) {
  const styles = styleBuilder.use();
  const [isReloading, setReloading] = useState(false);

  // After a success the flag stays set, so the button keeps its loading state until the reload
  // replaces the app. A failure is logged rather than thrown on, and clears the flag so that the
  // investor can try again.
  async function reload() {
    setReloading(true);
    try {
      await reloadApp();
    } catch (error) {
      log.error("[App::root] the app can't be reloaded", error);
      setReloading(false);
    }
  }

  return (
    <SafeAreaView style={styles.page}>
      <View style={styles.middle}>
        <PlaceholderImage />
        <Text style={styles.title} accessibilityRole="header">
          Возникла непредвиденная ошибка в работе приложения
        </Text>
      </View>
      <View>
        <ButtonsList>
          <Button type="alternative" text="Назад" onClick={onBackClicked} />
          <Button text="Обновить" loading={isReloading} onClick={reload} />
        </ButtonsList>
      </View>
    </SafeAreaView>
  );
}
