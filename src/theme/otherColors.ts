// Colours that only one component or a few have: add yours at the end.

export const COLOR_PRIMARY_PALE = 'rgba(32, 131, 109, 0.1)';
export const COLOR_BLOCK_SHADOW = 'rgba(17, 17, 17, 0.5)';

export const COLOR_TOAST_WARNING = '#FFBB0B';
export const COLOR_TOAST_DANGER = '#F23C3C';
