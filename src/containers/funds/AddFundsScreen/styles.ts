import { Dimensions } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_INPUT__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_PRIMARY__THEMED,
  COLOR_PRIMARY_LIGHT,
  COLOR_PRIMARY_OPAQUE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
  PADDING_DEFAULT,
} from '#/theme';

/** Points of each side of a QR code, if the screen has room for them. */
export const QR_SIZE = 270;

/** The size of the letters on a button. */
export const CAPTION_SIZE = FONT_SIZE_SMALL + 1;

const small = (lineHeight: number) => ({
  ...buildDefaultFontStyle('300'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * lineHeight,
  color: COLOR_BODY,
  '@theme(dark)': { color: COLOR_GREY_DARK },
});

const screen = Dimensions.get('window');

export const styleBuilder = createStyleBuilder({
  tab: { flexGrow: 1, gap: 10 },
  space: { flexGrow: 1 },
  // The texts of the links begin where everything else does, though each has room around it for a finger.
  links: { alignItems: 'flex-start', marginHorizontal: -PADDING_DEFAULT },
  // Looks like the small link buttons beside it. A real button would be a control inside another, the hint's own.
  link: {
    ...buildDefaultFontStyle('500'),
    paddingVertical: 13,
    paddingHorizontal: PADDING_DEFAULT,
    fontSize: FONT_SIZE_XSMALL,
    textAlign: 'center',
    color: COLOR_PRIMARY__THEMED,
  },
  // Hints are dark in both themes.
  hint_link: { color: COLOR_PRIMARY_LIGHT },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  amount: { flexGrow: 1 },

  footer: { flexDirection: 'row', justifyContent: 'space-between' },
  footer_label: { ...small(1.2), marginRight: 10 },
  commission: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  payee: { gap: 2 },
  payee_text: small(1.4),
  // Looks like the buttons below it.
  details_header: {
    minHeight: 48,
    paddingTop: 0,
    paddingBottom: 0,
    borderRadius: 12,
    backgroundColor: COLOR_PRIMARY,
  },
  details_header__expanded: { backgroundColor: COLOR_PRIMARY_OPAQUE },
  details_title: {
    marginRight: 0,
    textAlign: 'center',
    color: COLOR_OFF_WHITE,
  },
  details_title__expanded: { color: COLOR_PRIMARY__THEMED },
  controls: { gap: 10 },

  qr: {
    marginBottom: 15,
    paddingTop: 20,
    paddingBottom: 30,
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: COLOR_INPUT__THEMED,
  },
  // No phone can read a code that stands on a dark ground.
  qr_ground: { justifyContent: 'center', borderRadius: 12, backgroundColor: COLOR_OFF_WHITE },
  qr_picture: { width: '100%', height: '100%' },
  qr_failure: { width: QR_SIZE, height: QR_SIZE },

  qr_wait: { position: 'absolute', alignSelf: 'center' },
  saved_close: { marginTop: 15 },

  slide: { flexDirection: 'row', justifyContent: 'center', margin: 20 },
  slide_leave: { alignSelf: 'center' },
  slide_picture: { width: screen.width * 0.5, height: screen.height * 0.4 },
});
