// `platform.ts` serves every list of routes that is exported here.
export * from './analytics';
export * from './app';
export * from './autoinvest';
export { bankRoutes } from '../bank';
export * from './funds';
export * from './fundsDocuments';
export * from './home';
export { marketRoutes } from './market';
export * from './marketCompany';
export { marketExchangeRoutes } from './marketExchange';
export * from './portfolio';
export * from './profile';
export * from './qualification';
export * from './rewards';
export * from './showcase';
export * from './signIn';
export * from '../suggestions';
export * from './support';
