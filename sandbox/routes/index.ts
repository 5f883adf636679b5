export * from './account';
export * from './portfolio';
export * from './profile';
export * from './showcase';
export * from './suggestions';
export * from './token';
export * from './upload';
export * from './version';
