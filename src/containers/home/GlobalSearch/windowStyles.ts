import { BELOW_FIELD } from '#/components/inputs/TextInput/styles';
import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_GREY,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  SHADOW_BUTTON,
  SHADOW_DEFAULT,
} from '#/theme';

export const windowStyleBuilder = createStyleBuilder({
  window: { flex: 1, backgroundColor: COLOR_OFF_WHITE__THEMED },
  query: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: BELOW_FIELD,
    paddingLeft: 15,
    paddingRight: 5,
  },
  query_field: { flex: 1, marginBottom: -BELOW_FIELD },

  results: { flex: 1 },
  list: { gap: 12, paddingHorizontal: 15, paddingBottom: 40 },
  // Floats above the results, which would otherwise jump at every typed letter.
  loader: {
    ...SHADOW_BUTTON,
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    padding: 4,
    borderRadius: 20,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },

  section: { borderRadius: 12, backgroundColor: COLOR_OFF_WHITE__THEMED },
  section__shadow: {
    ...SHADOW_DEFAULT,
    marginBottom: 4,
    padding: 12,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  section_title: {
    ...buildDefaultFontStyle('500'),
    marginBottom: 4,
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  item: { minHeight: 40, justifyContent: 'center' },
  item__pressed: { opacity: 0.6 },
  item_text: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    color: '#5B5C5B',
    '@theme(dark)': { color: COLOR_GREY },
  },
});
