export * from './contacts';
export * from './dates';
export * from './durations';
export * from './numbers';
export * from './parseDate';
export * from './words';
