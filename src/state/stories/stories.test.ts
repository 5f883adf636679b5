import { StoriesReactions } from '#/api/homeStories';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import {
  clearGlobalFetchStates,
  getToasts,
  UNDEFINED_NETWORK_ERROR,
  type StoreState,
} from '../framework';
import { asRepetition } from '../framework/loading/fetchMarks';

import {
  registerStoriesReactionFormHandler,
  registerStoriesSeenFormHandler,
  registerStoriesViewFormHandler,
  singleStoriesHandler,
  storiesHandler,
} from './';

const platform = useSandbox();
useLog();

const LIST = 'GET /invest/api/stories';

const shown = (state: StoreState) => storiesHandler.selector(storiesHandler.showLast(state));

it('a failed request leaves the stories as they are, also after a global reset', async () => {
  const { store, until } = await startStore({});
  store.dispatch(storiesHandler.fetch());
  await until(storiesHandler.ready);
  platform.current.interfere(LIST, { status: 500 });
  for (const again of [storiesHandler.fetchUpdate(), clearGlobalFetchStates()]) {
    store.dispatch(again);
    store.dispatch(storiesHandler.fetch());
    await until((state) => !storiesHandler.isFetching(state));
    expect(shown(store.getState())).toHaveLength(10);
  }
  platform.current.interfere(LIST, { status: 400 });
  store.dispatch(storiesHandler.fetchUpdate());
  await until((state) => !storiesHandler.isFetching(state));
  expect(shown(store.getState())).toHaveLength(10);
  expect(getToasts(store.getState())).toEqual([]);
});

it.each([
  ['lost, and the app asks again', 500, 10],
  ['refused, and the app leaves it at that', 400, 0],
])('without any stories, there is an empty list if the request is %s', async (_, status, count) => {
  platform.current.interfere(LIST, { status, times: 1 });
  const { store, until } = await startStore({});
  store.dispatch(storiesHandler.fetch());
  await until(storiesHandler.ready);
  expect(shown(store.getState())).toEqual([]);
  store.dispatch(asRepetition(storiesHandler.fetch()));
  await until((state) => !storiesHandler.isAwaited(state));
  expect(shown(store.getState())).toHaveLength(count);
});

it("the investor doesn't notice that the platform can't be told what they have watched", async () => {
  const { store, countOf } = await startStore({});
  platform.current.interfere('POST /invest/api/stories/{id}/seen', { status: 502 });
  platform.current.interfere('POST /invest/api/stories/{id}/view', { lose: 'request' });
  store.dispatch(registerStoriesSeenFormHandler.submit(1));
  store.dispatch(registerStoriesViewFormHandler.submit({ id: 1, slide_id: 100 }));
  await eventually(
    () =>
      countOf(registerStoriesSeenFormHandler.FAILED) === 1 &&
      countOf(registerStoriesViewFormHandler.FAILED) === 1,
  );
  expect(getToasts(store.getState())).toEqual([]);
  expect(countOf(UNDEFINED_NETWORK_ERROR)).toBe(0);
});

it('a reaction loads its story again, and no other one', async () => {
  const { store, until } = await startStore({});
  const reactionTo = (id: number) => (state: StoreState) =>
    singleStoriesHandler.selector(state)[id]?.reaction;
  store.dispatch(singleStoriesHandler.fetch(1));
  store.dispatch(singleStoriesHandler.fetch(2));
  await until((state) => reactionTo(1)(state) && reactionTo(2)(state));
  const { LIKE } = StoriesReactions;
  store.dispatch(
    registerStoriesReactionFormHandler.submit({ id: 1, slide_id: 100, reaction: LIKE }),
  );
  await until((state) => reactionTo(1)(state) === LIKE);
  const { requests } = platform.current;
  await answered(requests.at(-1));
  expect(requests.filter(({ path }) => path.endsWith('/stories/2'))).toHaveLength(1);
});
