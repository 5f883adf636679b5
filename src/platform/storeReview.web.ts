import { showAlert } from './alert';

export const canAskForReview = async () => true;

/** The browser shows an alert where a phone would ask for a review. */
export async function askForReview(): Promise<void> {
  await showAlert({
    title: 'Оцените приложение',
    message: 'Здесь телефон предложит оставить отзыв.',
  });
}
