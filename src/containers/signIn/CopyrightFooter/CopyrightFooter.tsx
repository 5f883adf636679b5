import { StyleSheet, View } from 'react-native';

import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { appVersion, gitHash } from '#/platform/appBuild';
import { scriptDate } from '#/platform/scriptDate';
import { formatDateTime } from '#/utils/format';

const UNKNOWN = 'n/a';

function describeBuild() {
  const date = scriptDate();
  const made = date ? `(${formatDateTime(date)})` : '';
  return `App version: ${appVersion() || UNKNOWN}\nHash: ${gitHash() || UNKNOWN} ${made}`;
}

/** The app's version and build, which the support may ask for, and the name of the platform. */
export const CopyrightFooter = () => (
  <View style={styles.row}>
    <View style={styles.build}>
      <TextParagraph type="muted" size="small" noMargin>
        {describeBuild()}
      </TextParagraph>
    </View>
    <TextParagraph type="muted" size="small" align="right" noMargin>
      {'Платформа\nTolvaro'}
    </TextParagraph>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end', gap: 20 },
  build: { flexShrink: 1 },
});
