export { evaluateCardsList } from './evaluateCardsList';
export { buildItemContext } from './items';
export type * from './types';
export { useCardsListLogic } from './useCardsListLogic';
