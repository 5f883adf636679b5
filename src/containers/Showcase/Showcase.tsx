/*
 * Stacks the sections in one scrolling page, each under its own heading. The sections take no
 * props, so whatever they need they get for themselves.
 */
import { ScrollView, Text, View } from 'react-native';

import { AlertSection, StorageSection, SystemSection, WebViewSection } from './platformSections';
import { FormSection } from './sections/FormSection';
import { styleBuilder } from './styles';

/**
 * The order here is the order on the page. A title serves as the React key too, so no two may be
 * alike.
 */
const SECTIONS = [
  { title: 'Экран с формой', Section: FormSection },
  { title: 'Система', Section: SystemSection },
  { title: 'Системное окно', Section: AlertSection },
  { title: 'Защищённое хранилище', Section: StorageSection },
  { title: 'Веб-страница', Section: WebViewSection },
];

/** Every part of the app on one page, for developers to look at and try. */
export function Showcase() {
  const styles = styleBuilder.use();
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.sections}>
      {SECTIONS.map(({ title, Section }) => (
        <View key={title} style={styles.section}>
          <Text style={styles.title} accessibilityRole="header">
            {title}
          </Text>
          <Section />
        </View>
      ))}
    </ScrollView>
  );
}
