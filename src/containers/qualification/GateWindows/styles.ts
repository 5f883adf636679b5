import {
  buildDefaultFontStyle,
  COLOR_PRIMARY__THEMED,
  COLOR_PRIMARY_OPAQUE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  content: { alignItems: 'center', rowGap: 20 },
  hand: { width: 160, height: 140 },
  title: {
    ...buildDefaultFontStyle('600'),
    lineHeight: FONT_SIZE_XLARGE * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  subtitle: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  ground: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_PRIMARY__THEMED,
  },
  tile: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: COLOR_PRIMARY_OPAQUE,
  },
  groundText: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  done: { alignSelf: 'stretch' },
});
