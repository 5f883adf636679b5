/*
 * Answers searches for companies and banks from two fixed lists. The lists are built once, when
 * the module loads: `makeBank` and `makeCompany` turn short rows into full suggestions, with
 * numbers computed from the row's place. A request picks a list by the kind in its path, and
 * `fits` keeps the suggestions that contain all the words of the query.
 */
import { Refusal, route } from './routing';

type Suggestion = { value: string; data: Record<string, unknown> };

// The tax and bank numbers below look like real ones, but belong to nobody.

/** A branch that settles its payments through another bank, and has no correspondent account. */
const BRANCH = 'ПАО «Банк Белая ночь»';

/**
 * The second bank, at index 1, gets the `bic` 049925237, whose last three digits end its account:
 * 30101810400000000237.
 */
function makeBank([name, address]: readonly [string, string], index: number): Suggestion {
  const bic = `0499${25_100 + index * 137}`;
  return {
    value: name,
    data: {
      bic,
      correspondent_account: name === BRANCH ? null : `30101810400000000${bic.slice(-3)}`,
      inn: `97${10_203_040 + index * 5_161}`,
      name: { payment: name.toUpperCase(), short: name },
      address: { value: address },
    },
  };
}

function makeCompany(
  [name, address, director]: readonly [string, string, string?],
  index: number,
): Suggestion {
  // Gives ten digits, such as 9910917355 for index 0. The other numbers of a row without a
  // director, and the `kpp` of one with a director, are built on it.
  const inn = `99${10_917_355 + index * 61_403}`;
  const company = {
    type: 'LEGAL',
    inn,
    kpp: `${inn.slice(0, 4)}01001`,
    ogrn: `120990${1_004_021 + index * 8_317}`,
    management: { name: director, post: 'Генеральный директор' },
  };
  // Orlova's row, at index 4, has 9911162967 as its `inn` above, which gives 991116296728 and
  // 320999911162967 here.
  const person = { type: 'INDIVIDUAL', inn: `${inn}28`, ogrn: `32099${inn}` };
  // The full name loses its legal form and outer quotes: "ООО «Тихая гавань»" becomes "Тихая
  // гавань".
  return {
    value: name,
    data: {
      ...(director ? company : person),
      name: { full: name.replaceAll(/^\S+ «?|»$/g, '') },
      address: { value: address },
    },
  };
}

/**
 * Add new rows at the end, since one in the middle would change the numbers of those after it.
 */
const BANKS = (
  [
    ['АО «Банк Тихий берег»', 'г. Москва, ул. Речная, д. 7'],
    ['ПАО «Поморский банк»', 'г. Архангельск, наб. Северная, д. 31'],
    ['АО «Волжский купеческий банк»', 'г. Самара, ул. Мельничная, д. 4'],
    ['ООО «Банк Лиственница»', 'г. Красноярск, пр-кт Таёжный, д. 18, корп. 2'],
    ['ПАО «Банк Добрый сосед»', 'г. Санкт-Петербург, ул. Фонарная, д. 22'],
    ['АО «Уральский ремесленный банк»', 'г. Екатеринбург, ул. Горнозаводская, д. 40'],
    ['ПАО «Банк Южный порт»', 'г. Новороссийск, ул. Маячная, д. 3'],
    ['АО «Банк Первая борозда»', 'г. Воронеж, ул. Черноземная, д. 11'],
    [
      'ПАО «Межрегиональный банк поддержки малых предприятий и крестьянских хозяйств»',
      'г. Нижний Новгород, пл. Ярмарочная, д. 1',
    ],
    ['АО «Банк Янтарный путь»', 'г. Калининград, ул. Портовая, д. 9'],
    ['ООО «Байкальский сберегательный банк»', 'г. Иркутск, ул. Рыбацкая, д. 15'],
    ['ПАО «Банк Белая ночь»', 'г. Мурманск, пр-кт Полярный, д. 6'],
  ] as const
).map(makeBank);

const COMPANIES = (
  [
    ['ООО «Тихая гавань»', 'г. Тверь, ул. Лодочная, д. 5', 'Мельников Павел Андреевич'],
    ['ООО «Хлебный двор»', 'г. Рязань, ул. Зерновая, д. 14', 'Сорокина Анна Викторовна'],
    ['АО «Северный лес»', 'г. Вологда, ш. Лесное, д. 102', 'Громов Олег Игоревич'],
    ['ООО «Гавань-Строй»', 'г. Тула, пр-д Заводской, д. 8', 'Ким Виктория Сергеевна'],
    ['ИП Орлова Марина Сергеевна', 'г. Москва'],
    ['ООО «Мастерская света»', 'г. Казань, ул. Садовая, д. 27', 'Валеев Тимур Рашидович'],
  ] as const
).map(makeCompany);

const KINDS: Record<string, Suggestion[]> = { bank: BANKS, party: COMPANIES };

const NUMBERS = ['inn', 'ogrn', 'bic'];

/**
 * Expects words in lower case. A field that the suggestion lacks, such as a company's `bic`, joins
 * as empty text. "гав 9910" finds "ООО «Тихая гавань»" by its name and its `inn`.
 */
function fits({ value, data }: Suggestion, words: readonly string[]): boolean {
  const text = [value, ...NUMBERS.map((name) => data[name])].join(' ').toLowerCase();
  return words.every((word) => text.includes(word));
}

/** Stands in for the outside service that suggests companies and banks. */
export const suggestionRoutes = [
  route('POST', '/suggestions/api/4_1/rs/suggest/{kind}', {}, ({ params, body }) => {
    const { query, count } = body;
    if (typeof query !== 'string') {
      throw new Refusal(400, { message: 'No query' });
    }
    // An empty query gives one empty word, which fits everything, so a search for banks then
    // returns the first 10 of 12.
    const words = query.toLowerCase().split(/\s+/);
    const found = (KINDS[params.kind] ?? []).filter((suggestion) => fits(suggestion, words));
    return { suggestions: found.slice(0, Number(count ?? 10)) };
  }),
];
