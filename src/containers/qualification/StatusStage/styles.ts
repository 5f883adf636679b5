import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_DELIMITER__THEMED,
  COLOR_INPUT_DISABLED_BORDER__THEMED,
  COLOR_PRIMARY_LIGHT,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  stage: { rowGap: 12 },
  limit: { rowGap: 4 },
  limitTitle: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  limitAmount: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  proofs: {
    rowGap: 10,
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: COLOR_DELIMITER__THEMED,
  },

  box: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_INPUT_DISABLED_BORDER__THEMED,
  },
  box__active: { borderColor: COLOR_PRIMARY_LIGHT },
  box__pressed: { opacity: 0.6 },
  tile: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  tile__active: { backgroundColor: `${COLOR_PRIMARY_LIGHT}1A` },
  boxText: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
