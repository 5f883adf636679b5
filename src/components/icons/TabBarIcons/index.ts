export * from './account';
export * from './tabs';
