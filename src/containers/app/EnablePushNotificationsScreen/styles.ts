import { COLOR_BODY, COLOR_GREY, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  // The card is as high as its message, which scrolls if the phone's letters are large.
  card: { height: 'auto', maxHeight: '85%', marginTop: 'auto', marginBottom: 'auto' },
  refuse: { alignSelf: 'center', paddingVertical: 10 },
  refuse__text: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } },
});
