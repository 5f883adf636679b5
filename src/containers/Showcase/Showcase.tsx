import { ScrollView, Text, View } from 'react-native';

import { useThemeStyles } from './parts';
import { AlertSection, StorageSection, SystemSection, WebViewSection } from './platformSections';
import { styles } from './styles';

const SECTIONS = [
  { title: 'Система', Section: SystemSection },
  { title: 'Системное окно', Section: AlertSection },
  { title: 'Защищённое хранилище', Section: StorageSection },
  { title: 'Веб-страница', Section: WebViewSection },
];

/** Every part of the app on one page, for developers to look at and try. */
export function Showcase() {
  const theme = useThemeStyles();
  return (
    <ScrollView style={theme.page} contentContainerStyle={styles.page}>
      {SECTIONS.map(({ title, Section }) => (
        <View key={title} style={styles.section}>
          <Text style={[styles.title, theme.text]} accessibilityRole="header">
            {title}
          </Text>
          <Section />
        </View>
      ))}
    </ScrollView>
  );
}
