import { COLOR_CONTAINER_BORDER, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  container: { paddingHorizontal: 10, paddingVertical: 15 },
  container__underlined: { borderBottomWidth: 1, borderBottomColor: COLOR_CONTAINER_BORDER },
});
