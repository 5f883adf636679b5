import type * as StoreReview from 'expo-store-review';

// Required when first used: investors are asked every ten days.
const storeReview = () => require('expo-store-review') as typeof StoreReview;

/** Whether the phone can ask for a review without leaving the app. */
export const canAskForReview = () => storeReview().isAvailableAsync();

/** The phone decides by itself whether it shows anything. */
export const askForReview = () => storeReview().requestReview();
