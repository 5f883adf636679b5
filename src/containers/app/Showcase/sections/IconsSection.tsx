/*
 * Draws the exports of three icon modules as captioned grids, followed by one document row for
 * each DocumentType value. The grids walk the module namespaces, so a new export shows up without
 * a change here.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import * as ButtonIcons from '#/components/icons/ButtonIcons';
import * as Icons from '#/components/icons/Icons';
import * as TabBarIcons from '#/components/icons/TabBarIcons';
import { Text } from '#/components/text/Text/Text';
import { DocumentItem, DocumentType } from '#/containers/funds/ReferencesScreen/DocumentItem';
import { buildDefaultFontStyle, COLOR_GREY_DARK } from '#/theme';

/**
 * A quarter of the width gives four cells to a row before wrapping. Cells have a fixed height and
 * align to the bottom.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  icon: { width: '25%', height: 76, alignItems: 'center', justifyContent: 'flex-end', gap: 8 },
  documents: { gap: 12, marginTop: 20 },
  name: { ...buildDefaultFontStyle('400'), fontSize: 8, color: COLOR_GREY_DARK },
});

/**
 * The `$` anchor drops only a trailing "Icon": "PhoneIcon" becomes "Phone".
 */
const withoutEnding = (name: string) => name.replace(/Icon$/, '');

/**
 * The cast switches off type checking of the entries, so everything passed in must be a component
 * that renders without props.
 */
function Grid({ icons }: { icons: object }) {
  return (
    <View style={styles.grid}>
      {Object.entries(icons as Record<string, ComponentType<object>>).map(([name, Icon]) => (
        <View key={name} style={styles.icon}>
          <Icon />
          <Text style={styles.name}>{withoutEnding(name)}</Text>
        </View>
      ))}
    </View>
  );
}

/** Every icon in its default size and colour. */
export function IconsSection() {
  // These exports are called with two arguments, not rendered as components, so each is wrapped in
  // a function without props that Grid can render.
  const buttons = Object.entries(ButtonIcons).map(([name, draw]) => [name, () => draw(0, 0)]);
  return (
    <>
      <Grid icons={Icons} />
      <Grid icons={TabBarIcons} />
      <Grid icons={Object.fromEntries(buttons) as object} />
      <View style={styles.documents}>
        {Object.values(DocumentType).map((type) => (
          <DocumentItem key={type} type={type} title={`Документ "${type}"`} />
        ))}
      </View>
    </>
  );
}
