import { COLOR_BODY, COLOR_GREY, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  // As high as the message, which scrolls when the phone's type is large.
  card: { height: 'auto', maxHeight: '85%', marginTop: 'auto', marginBottom: 'auto' },
  refuse: { alignSelf: 'center', paddingVertical: 10 },
  refuse__text: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } },
});
