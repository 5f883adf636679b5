export const PREFIX = 'portfolio';
