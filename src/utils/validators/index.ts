export * from './tests';
export * from './validate';
