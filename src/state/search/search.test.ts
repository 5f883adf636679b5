import { startStore, answered, eventually, useLog, useSandbox } from '#test/testStore';

import { forgetSearch, searchFor, searchFormHandler, searchResultsHandler } from './';

const platform = useSandbox();
useLog();

const UI_SEARCH = 'GET /invest/api/account/ui/search';

const asked = () =>
  platform.current.requests.filter(({ path }) => path.endsWith('/account/ui/search'));

async function start() {
  const { store } = await startStore({});
  return {
    search: (text: string) => void store.dispatch(searchFor(text)),
    forget: () => void store.dispatch(forgetSearch()),
    titles: () =>
      searchResultsHandler.selector(store.getState()).actions?.map(({ title }) => title),
    isSearching: () => searchFormHandler.formSubmitting(store.getState()),
  };
}

/** Holds back the next answer of the search. The returned function releases it. */
function holdNext() {
  let release = () => {};
  const hold = new Promise<void>((resolve) => {
    release = resolve;
  });
  platform.current.interfere(UI_SEARCH, { hold, times: 1 });
  return release;
}

it('searches once for the text on which the investor pauses, and keeps what the parts have found', async () => {
  const { search, titles, isSearching } = await start();
  platform.current.interfere('GET /invest/api/exchange/loans', { status: 401 });
  platform.current.interfere('GET /invest/api/profile/faq', { lose: 'request' });
  search('вы');
  search('выв');
  search('вывести');
  await eventually(() => !isSearching());
  expect(asked().map(({ query }) => query)).toEqual([
    { limit: '5', offset: '0', platform: 'mobile', search: 'вывести' },
  ]);
  expect(titles()).toEqual(['Вывести деньги']);
});

it('an older search neither replaces the results of the newer one nor hides its spinner', async () => {
  const { search, titles, isSearching } = await start();
  const releaseFirst = holdNext();
  search('вывести');
  await eventually(() => asked().length === 1);
  const releaseSecond = holdNext();
  search('пополнить');
  await eventually(() => asked().length === 2);
  releaseFirst();
  await answered(asked()[0]);
  expect([titles(), isSearching()]).toEqual([undefined, true]);
  releaseSecond();
  await eventually(() => !isSearching());
  expect(titles()).toEqual(['Пополнить счет']);
});

it('an emptied field has no results, even if an answer is still on its way', async () => {
  const { search, forget, titles, isSearching } = await start();
  const release = holdNext();
  search('вывести');
  await eventually(() => asked().length === 1);
  forget();
  release();
  await answered(asked()[0]);
  expect([titles(), isSearching()]).toEqual([undefined, undefined]);
});
