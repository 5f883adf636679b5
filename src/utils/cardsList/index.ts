export { evaluateCardsList } from './evaluateCardsList';
export { buildItemContext } from './items';
export { buildMatchers } from './matching';
export type * from './types';
export { useCardsListLogic } from './useCardsListLogic';
