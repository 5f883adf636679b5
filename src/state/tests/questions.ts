/** How a question is answered: by one option, by several, or by a point on a scale. */
export enum QuestionItemType {
  OneChoose = 'one-choose',
  MultipleChoose = 'multiple-choose',
  Progress = 'progress',
}

type QuestionOption = {
  id: string;
  text: string;
  /** True if the option can't be chosen together with others. */
  exclusive?: boolean;
};

export type Question = {
  id: string;
  title: string;
  type: QuestionItemType;
  options: readonly QuestionOption[];
};

const { OneChoose, MultipleChoose, Progress } = QuestionItemType;

/**
 * The questions of the welcome test. The platform's page draws them, in its own words, and the app counts them to tell how
 * far the investor has come.
 */
export const WELCOME_TEST_CONFIG: { questions: readonly Question[] } = {
  questions: [
    {
      id: 'what_strategy_you_like',
      title: 'Какая стратегия инвестирования вам ближе?',
      type: OneChoose,
      options: [
        { id: 'only_safe_actives', text: 'Только надежные активы' },
        {
          id: 'mostly_safe_and_small_risk',
          text: 'В основном надежные, но с небольшой долей рискованных',
        },
        {
          id: 'mostly_risk_and_small_safe',
          text: 'В основном рискованные, но с небольшой долей надежных',
        },
      ],
    },
    {
      id: 'what_kind_investing_you_used',
      title: 'Какими инструментами вы уже пользовались?',
      type: MultipleChoose,
      options: [
        { id: 'deposit', text: 'Вклады' },
        { id: 'bonds', text: 'Облигации' },
        { id: 'stock_crawdlending', text: 'Акции и краудлендинг' },
        { id: 'venture', text: 'Венчурные инвестиции' },
        { id: 'no_experience', text: 'Пока никакими', exclusive: true },
      ],
    },
    {
      id: 'how_long_you_investing',
      title: 'Как давно вы инвестируете?',
      type: OneChoose,
      options: [
        { id: 'lt_3_years', text: 'Меньше 3 лет' },
        { id: 'from_3_to_30_years', text: 'От 3 до 10 лет' },
        { id: 'from_10_years', text: 'Больше 10 лет' },
        { id: 'no_experience', text: 'Еще не начинал' },
      ],
    },
    {
      id: 'total_investing_amount',
      title: 'Сколько всего вы инвестировали?',
      type: Progress,
      options: [
        { id: 'no_experience', text: 'Пока ничего' },
        { id: 'lt_100', text: 'До 100 тыс ₽' },
        { id: 'lt_500', text: 'До 500 тыс ₽' },
        { id: 'lt_1000', text: 'До 1 млн ₽' },
        { id: 'lt_5000', text: 'До 5 млн ₽' },
        { id: 'lt_10000', text: 'До 10 млн ₽' },
        { id: 'gt_10000', text: 'Больше 10 млн ₽' },
      ],
    },
    {
      id: 'what_interest_rate_you_expected',
      title: 'Какой разброс доходности вам подходит?',
      type: OneChoose,
      options: [
        { id: 'high_risk', text: 'От 21 до 33 % годовых' },
        { id: 'risk', text: 'От 23 до 30 % годовых' },
        { id: 'stable', text: 'От 25 до 28 % годовых' },
      ],
    },
    {
      id: 'my_investing_term',
      title: 'На какой срок вы инвестируете?',
      type: Progress,
      options: [
        { id: 'lt_1', text: 'До 1 года' },
        { id: 'lt_5', text: 'От 1 года до 5 лет' },
        { id: 'lt_10', text: 'От 5 до 10 лет' },
        { id: 'gt_10', text: 'Больше 10 лет' },
      ],
    },
  ],
};
