export * from './checks';
export * from './dateRange';
export * from './makers';
export * from './validate';
