/*
 * Lays out a title and a file icon in one pressable row, and leaves the opening to
 * `exportDocument`. A press hands over `url` as it is, even if it is null, undefined or empty.
 */
import { TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';

import { exportDocument } from '#/components/text/exportDocument/exportDocument';
import { Text } from '#/components/text/Text/Text';

import { ExcelFileIcon, PdfFileIcon } from './icons';
import { styleBuilder } from './styles';

export type FileButtonProps = {
  title?: string;
  url?: string | null;
  type?: 'border' | 'shadow';
  icon?: 'pdf' | 'excel';
  style?: StyleProp<ViewStyle>;
};

/**
 * The keys are the values of the `icon` prop, so a new kind of file needs an entry here and in
 * `FileButtonProps`.
 */
const ICONS = { pdf: PdfFileIcon, excel: ExcelFileIcon };

/** A button with a document's title, which opens the document outside the app. */
export function FileButton({ title, url, type = 'border', icon = 'pdf', style }: FileButtonProps) {
  const styles = styleBuilder.use();
  // Only an `icon` left undefined falls back to 'pdf'.
  const Icon = ICONS[icon];
  return (
    <View style={[styles.place, style]}>
      <TouchableOpacity
        style={[styles.button, styles[`button__${type}`]]}
        onPress={() => exportDocument(url)}
        accessibilityRole="link"
      >
        <View style={styles.titleArea}>
          <Text style={styles.title}>{title}</Text>
        </View>
        <View style={styles.iconArea}>{Icon && <Icon />}</View>
      </TouchableOpacity>
    </View>
  );
}
