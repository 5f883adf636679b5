export * from './digits';
export * from './FieldValueConverter';
export * from './percent';
