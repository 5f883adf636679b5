import type { Account } from './world';

const media = (name: string) => `/invest/media/stories/${name}.png`;

type Slide = {
  title: string;
  content?: string;
  image_url?: string;
  duration_seconds?: number;
  vertical_alignment?: string;
  route?: { title: string; route_type: string; route_path: string };
};

const screen = (title: string, route_path: string) => ({ title, route_type: 'screen', route_path });

/** The slides of each story. Pictures are left out here and there, as the platform's authors do. */
const STORIES: readonly { title: string; slides: readonly Slide[] }[] = [
  {
    title: 'Бонус за пополнение',
    slides: [
      {
        title: 'Пополните счет до конца месяца',
        content: '<p>И получите <b>до 1 500 ₽</b> на него.</p>',
      },
      {
        title: 'Деньги приходят сразу',
        content: '<p>По QR-коду — за минуту, без комиссии.</p>',
        image_url: media('2-dark'),
        route: screen('Пополнить', 'add-funds'),
      },
      { title: 'Бонус придет сам', image_url: media('3-dark') },
    ],
  },
  {
    title: 'Итоги месяца',
    slides: [
      { title: '48 займов', content: 'Выдали инвесторы за месяц.', image_url: media('1-dark') },
      {
        title: 'И 61 млн ₽ дохода',
        content: 'Средняя ставка — 24,6 %.',
        image_url: media('4-dark'),
        vertical_alignment: 'center',
        route: screen('Вся статистика', 'analytics?page_id=statistics'),
      },
    ],
  },
  {
    title: 'Новые правила рынка',
    slides: [
      {
        title: 'Продать заем станет проще',
        content: '<p>Подробности — в <a href="/invest/v3/news/57-new-rules">нашей статье</a>.</p>',
        vertical_alignment: 'start',
      },
    ],
  },
  ...['Диверсификация', 'Рейтинги', 'Налоги', 'Стратегии', 'Вторичный рынок'].map(
    (title, index) => ({
      title,
      slides: [
        {
          title,
          content: 'Что это такое и зачем это инвестору.',
          image_url: media(`${1 + (index % 4)}-dark`),
        },
        {
          title: 'Коротко',
          content: '<ul><li>надежнее;</li><li>проще;</li><li>спокойнее.</li></ul>',
        },
      ],
    }),
  ),
  {
    title: 'Партнеры',
    slides: [
      {
        title: 'Скидки для инвесторов',
        duration_seconds: 5,
        route: {
          title: 'На сайт партнера',
          route_type: 'external',
          route_path: 'https://partner.example/offer',
        },
      },
    ],
  },
  { title: 'С днем рождения!', slides: [{ title: 'Платформе шесть лет', duration_seconds: 3 }] },
];

type Memory = { seen: Set<number>; reactions: Map<number, string> };

/** What each account has seen, and how it has reacted to that. */
const memories = new WeakMap<Account, Memory>();

function memoryOf(account: Account): Memory {
  const memory = memories.get(account) ?? { seen: new Set(), reactions: new Map() };
  memories.set(account, memory);
  return memory;
}

/** The list of stories. Those that the account has seen come after the others. */
export function listStories(account: Account) {
  const { seen } = memoryOf(account);
  const stories = STORIES.map(({ title, slides }, index) => ({
    id: index + 1,
    title,
    preview_image_url: media(`${1 + (index % 4)}`),
    // Some stories have no picture of their own for the dark theme.
    dark_preview_image_url: index % 3 === 0 ? '' : media(`${1 + (index % 4)}-dark`),
    seen: seen.has(index + 1),
    slides_count: slides.length,
  }));
  return [...stories.filter((story) => !story.seen), ...stories.filter((story) => story.seen)];
}

export function describeStory(id: number, account: Account) {
  const story = STORIES[id - 1];
  return (
    story && {
      id,
      reaction: memoryOf(account).reactions.get(id) ?? 'none',
      slides: story.slides.map((slide, index) =>
        Object.assign({ slide_id: id * 100 + index }, slide),
      ),
    }
  );
}

export const noteSeen = (id: number, account: Account) => memoryOf(account).seen.add(id);

export const noteReaction = (id: number, account: Account, reaction: string) =>
  memoryOf(account).reactions.set(id, reaction);
