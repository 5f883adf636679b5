import { showAlert } from './alert';

export const canAskForReview = async () => true;

/** The person at the browser sees where the phone would ask. */
export async function askForReview(): Promise<void> {
  await showAlert({
    title: 'Оцените приложение',
    message: 'Здесь телефон предложит оставить отзыв.',
  });
}
