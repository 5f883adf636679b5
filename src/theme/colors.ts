export const COLOR_OFF_WHITE = '#FFFFFF';
export const COLOR_TITLE_ACTIVE = '#1E2021';
export const COLOR_GREY = '#C8CED2';
export const COLOR_BODY = '#64696C';
export const COLOR_PRIMARY = '#20836D';
export const COLOR_PRIMARY_LIGHT = '#2BBA9A';
