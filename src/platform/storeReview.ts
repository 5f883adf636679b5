import type * as StoreReview from 'expo-store-review';

// The package is loaded when first used, since investors are asked for a review every ten days at most.
const storeReview = () => require('expo-store-review') as typeof StoreReview;

/** Whether the phone can ask for a review without leaving the app. */
export const canAskForReview = () => storeReview().isAvailableAsync();

/** Asks the phone to invite the investor to a review. The phone itself decides whether it shows anything. */
export const askForReview = () => storeReview().requestReview();
