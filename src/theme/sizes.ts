import { IS_SMALL_SCREEN } from './screen';

const bySize = (normal: number, small: number) => (IS_SMALL_SCREEN ? small : normal);

export const FONT_SIZE_XSMALL = bySize(12, 11);
export const FONT_SIZE_SMALL = bySize(14, 12);
export const FONT_SIZE_NORMAL = bySize(16, 14);
export const FONT_SIZE_LARGE = bySize(18, 16);
export const FONT_SIZE_XLARGE = bySize(20, 18);
export const FONT_SIZE_XXLARGE = bySize(24, 22);
export const FONT_SIZE_TITLE = bySize(32, 30);

export const PADDING_DEFAULT = bySize(10, 5);
export const PADDING_LARGE = bySize(20, 10);
