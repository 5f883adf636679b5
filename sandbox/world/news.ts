/**
 * Serves a fixed set of news articles in two shapes: short entries for a list, and one full
 * article by its number. Both shapes go through `describe`, so an entry and its opened article
 * agree on address, preview and category. The articles are only read, and each answer is built
 * anew.
 */
const media = (name: string) => `/invest/media/companies/${name}.png`;

type Article = {
  post_id: number;
  id: string;
  title: string;
  description: string;
  content: string;
  date: string;
  picture?: string;
  button?: [text: string, address: string];
  /**
   * The `post_id` of other articles, not their `id`. Numbers without an article are dropped
   * silently.
   */
  recommended?: readonly number[];
};

/**
 * Texts go in unescaped so that links in them work; a literal ampersand must already be a
 * character reference.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');

/** The platform writes quotation marks and dashes of titles as character references. */
const ARTICLES: readonly Article[] = [
  {
    post_id: 57,
    id: 'new-rules',
    title: 'Новые правила &laquo;Вторичного рынка&raquo; &mdash; что изменится',
    description: 'Продавать займы станет проще &mdash; с первого числа.',
    content: paragraphs(
      'С первого числа заявка на продажу действует, пока вы её не отмените.',
      'Комиссия не меняется. Остались вопросы? Ответы &mdash; в <a href="/invest/v3/news/58-questions">следующей статье</a>.',
    ),
    date: '2026-12-21T10:30+03:00',
    picture: '1',
    button: ['Открыть правила', '/doc-view/rules'],
    recommended: [58, 59],
  },
  {
    post_id: 58,
    id: 'questions',
    title: 'Вопросы &amp; ответы: продажа займов',
    description: 'Когда придут деньги, и что делать, если покупателя нет.',
    content: paragraphs(
      ...Array.from({ length: 12 }, (_, index) => `Вопрос ${index + 1}. Деньги приходят сразу.`),
    ),
    date: '2026-12-24T18:00+03:00',
    picture: '2',
    recommended: [57],
  },
  {
    post_id: 59,
    id: 'birthday',
    title: 'Платформе шесть лет',
    description: 'Вспоминаем, как всё начиналось.',
    content: paragraphs('Первый заем выдали 14 инвесторов.'),
    date: '2026-11-30T09:00+03:00',
  },
];

/**
 * Article 57 gets the address `/invest/v3/news/57-new-rules`. Links inside contents repeat such
 * addresses by hand, so change them together.
 */
function describe({ post_id, id, title, description, date, picture }: Article) {
  return {
    post_id,
    id,
    url: `/invest/v3/news/${post_id}-${id}`,
    title,
    description,
    date,
    preview_url: picture ? media(picture) : '',
    category: { id: 1, url: '/invest/v3/news', title: 'Новости' },
  };
}

export const listNews = () => ARTICLES.map(describe);

export function findArticle(id: number) {
  const article = ARTICLES.find(({ post_id }) => post_id === id);
  if (!article) {
    return undefined;
  }
  // The outer `[]` keeps the destructuring from throwing when an article has no button.
  const { content, button: [text = '', address = ''] = [], recommended = [] } = article;
  // Recommendations follow the order of `ARTICLES`: `[59, 58]` would still give 58 first.
  return {
    ...describe(article),
    content,
    featured_button_text: text,
    featured_button_url: address,
    recommendations: listNews().filter(({ post_id }) => recommended.includes(post_id)),
  };
}
