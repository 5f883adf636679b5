/** What the rating window asks after fewer than five stars. */
export const COMMENT_TITLES: Readonly<Record<number, string>> = {
  4: 'Как нам добиться 5-ки в следующий раз 🙂?',
  3: 'Расскажите, что нужно улучшить?',
  2: 'Расскажите, что нужно исправить?',
  1: 'Расскажите, что вас разочаровало?',
};

export const LONGEST_COMMENT = 300;

/** Cuts a comment that is too long. Half of an emoji at its end goes, too, because the platform may refuse it. */
export const cutComment = (text: string) =>
  text.slice(0, LONGEST_COMMENT).replace(/[\uD800-\uDBFF]$/, '');

/** The title of the last window after a choice, by what the investor has entered in the one before. */
export function getFeedbackTitle({
  score = 0,
  comment = '',
}: {
  score?: number;
  comment?: string;
}) {
  if (score === 5) {
    return 'Спасибо за высокую оценку!';
  }
  return score > 0 || comment.length > 0
    ? 'Спасибо за ответ.\n Вы помогаете нам стать лучше!'
    : 'Активируйте повышенный кэшбек, пополнив счет';
}
