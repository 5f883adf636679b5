import { copyText } from '#/platform/clipboard';
import { hurryPauses } from '#test/clock';
import { startStore, eventually, useLog, useSandbox } from '#test/testStore';

import { resetAccount } from '../framework';
import { getToasts } from '../framework';

import {
  integrationsDeleteModalFormHandler,
  integrationsHandler,
  integrationsTokensModalFormHandler,
  integrationsTokensStateHandler,
} from './';

jest.mock('#/platform/clipboard', () => ({ copyText: jest.fn().mockResolvedValue(true) }));

const platform = useSandbox();
useLog();

const TOKEN = 'b31f';
const UNKNOWN = 'Не удалось найти данные об интеграции.';

/** Loads the services. The platform asks for no codes, and answers every request for a token like this. */
async function start(answer: object = { status: 'OK', data: { token: TOKEN } }) {
  const app = await startStore({});
  app.store.dispatch(integrationsHandler.fetch());
  await app.until(integrationsHandler.ready);
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  const known = integrationsHandler.selector(app.store.getState())!;
  known.forEach(({ id }) =>
    platform.current.interfere(`POST /invest/api/integrations/${id}/token`, { body: answer }),
  );
  const state = () => app.store.getState();
  return {
    ...app,
    state,
    known,
    tokens: () => integrationsTokensStateHandler.selector(state()),
    toast: () => getToasts(state()).at(-1)?.title,
    async create(integrationId: string) {
      const { SUCCESS, FAILED, submit } = integrationsTokensModalFormHandler;
      app.store.dispatch(submit({ integrationId }));
      await eventually(() => app.countOf(SUCCESS) + app.countOf(FAILED) === 1);
    },
  };
}

it('the service that the platform only lists is not offered', async () => {
  const { known } = await start();
  expect(known.map(({ status }) => status)).toEqual(['none', 'active', 'waiting']);
});

it('a new token is copied, and kept in one place until the next sign-in', async () => {
  const { store, state, known, tokens, toast, create } = await start();
  const [{ id }] = known as [(typeof known)[0]];
  await create(id);
  await eventually(() => toast() === 'Токен скопирован');
  expect(copyText).toHaveBeenCalledWith(TOKEN);
  expect(tokens()).toEqual({ [id]: { token: TOKEN } });
  const { recorder: _, ...records } = state();
  expect(JSON.stringify(records).split(TOKEN)).toHaveLength(2);
  store.dispatch(resetAccount());
  expect(tokens()).toEqual({});
});

it.each([
  ['has no data', { status: 'OK' }, 'Не удалось получить данные об интеграции.'],
  ['has no token', { status: 'OK', data: {} }, 'Не удалось получить данные об интеграции.'],
  ['is a refusal', { status: 'error', error: 'Лимит токенов' }, 'Лимит токенов'],
])('the investor learns of an answer that %s, and nothing is kept', async (_, answer, message) => {
  const { known, tokens, toast, create } = await start(answer);
  await create(known[0]!.id);
  expect(toast()).toBe(message);
  expect(tokens()).toEqual({});
});

it('a token for a service that has gone from the list is not kept', async () => {
  const { store, known, tokens, toast, create } = await start();
  store.dispatch(integrationsHandler.update({ data: [] }));
  await create(known[0]!.id);
  expect(toast()).toBe(UNKNOWN);
  expect(tokens()).toEqual({});
});

it.each([
  ['has deleted it', {}, false],
  ['has deleted it, but its answer is lost', { lose: 'answer' }, false],
  ['refuses to delete it', { body: { status: 'error', error: 'Попробуйте завтра' } }, true],
] as const)(
  'a token that is to be deleted is forgotten, unless it may still be valid: the platform %s',
  async (_, answer, isKept) => {
    const { store, known, tokens, countOf } = await start();
    const [, active, waiting] = known.map(({ id }) => id) as [string, string, string];
    const kept = { [active]: { token: 'a' }, [waiting]: { token: 'w' } };
    store.dispatch(integrationsTokensStateHandler.update(kept));
    platform.current.interfere(`POST /invest/api/integrations/${active}/token/delete`, answer);
    const { SUCCESS, FAILED, submit } = integrationsDeleteModalFormHandler;
    store.dispatch(submit({ integrationId: active }));
    await eventually(() => countOf(isKept ? FAILED : SUCCESS) === 1);
    expect(tokens()).toEqual(isKept ? kept : { [waiting]: { token: 'w' } });
  },
);

it.each([
  { name: 'made', handler: integrationsTokensModalFormHandler, service: 0, route: 'token' },
  {
    name: 'deleted',
    handler: integrationsDeleteModalFormHandler,
    service: 1,
    route: 'token/delete',
  },
])('a token is $name once, however often that is asked for after a lost answer', async (given) => {
  hurryPauses();
  const { handler, service, route } = given;
  const { store, state, known, until, countOf } = await start();
  const { id: integrationId, status } = known[service]!;
  const path = `/invest/api/integrations/${integrationId}/${route}`;
  platform.current.interfere('GET /invest/api/integrations', { status: 503, times: 1 });
  platform.current.interfere(`POST ${path}`, { lose: 'answer' });
  // The platform asks for a code in earnest, or it would make no token.
  const sms_id = platform.current.world.sendSms('79160000017', 'create-integration-token', {
    integrationId,
  });
  platform.current.world.confirmSms(sms_id, platform.current.world.sms.at(-1)?.code ?? '');
  const values = { integrationId, sms_id };
  const press = () => store.dispatch(handler.submit(values));
  press();
  await eventually(() => countOf(handler.FAILED) === 1);
  press();
  press();
  expect(handler.formSettling(state(), integrationId)).toBe(true);
  await until((now) => !handler.formSettling(now, integrationId));
  const sent = platform.current.requests.filter((request) => request.path === path);
  expect(sent).toHaveLength(1);
  await until((now) => integrationsHandler.selector(now)?.[service]?.status !== status);
});
