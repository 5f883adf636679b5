import { StyleSheet } from 'react-native';

import { COLOR_PRIMARY_LIGHT } from '#/theme';

export const styles = StyleSheet.create({
  // Without this, a button or link inside would take the tap, and no hint would open.
  explained: { pointerEvents: 'box-only' },
  footer: { alignItems: 'flex-end' },
  // The hint is dark in both themes, and a link's usual green could hardly be read on it in the light one.
  close: { color: COLOR_PRIMARY_LIGHT },
});
