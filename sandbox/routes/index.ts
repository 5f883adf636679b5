export * from './account';
export * from './portfolio';
export * from './profile';
export * from './token';
export * from './upload';
export * from './version';
