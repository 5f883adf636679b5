/*
 * Checks, against a sandbox platform, that the two-factor switch, the password form and the
 * notification subjects keep the right values when answers are late, lost or refused. The tests
 * change the sandbox's accounts or interfere with a request, dispatch a handler's `submit`, then
 * wait on selectors. `start` has the profile loaded before it returns, and its `answerLate` lets
 * an outdated profile arrive at a chosen moment. Steps therefore depend on order: an interference
 * has to be set before the request it is meant for.
 */
import type { ProfileInfo } from '#/api/profile';
import type { SeenRequest } from '#sandbox/server';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { getToasts, type StoreState } from '../framework';

import {
  getNotificationsInitialValues,
  infoHandler,
  isTwoFactorOn,
  profileNotificationsHandler,
  profilePasswordHandler,
  profileSecurityTwoFactorFormHandler,
} from './';

const platform = useSandbox();
useLog();

const INFO = 'GET /invest/api/profile/info';
const TWO_FACTOR = 'POST /invest/api/profile/security/2fa';
const EDIT = 'POST /invest/api/profile/notifications/edit/v2';

async function start() {
  const app = await startStore({});
  app.store.dispatch(infoHandler.fetch());
  await app.until(infoHandler.ready);
  const state = () => app.store.getState();
  return {
    ...app,
    state,
    // Gives the title of the newest toast only, and undefined while there is none.
    toast: () => getToasts(state()).at(-1)?.title,
    /**
     * Loads the profile again, and returns a function that lets the answer come and waits until it has. The answer has what
     * was known before.
     */
    async answerLate() {
      // The promise runs its callback at once, so `release` is already the real `resolve` when the
      // next line is reached.
      let release = () => {};
      const hold = new Promise<void>((resolve) => (release = resolve));
      // The data is copied now, so whatever changes before the release is missing from the answer.
      const body = { status: 'OK', data: infoHandler.selector(state()) };
      platform.current.interfere(INFO, { hold, body, times: 1 });
      // Counting before the dispatch makes the wait end with a request sent afterwards; otherwise
      // `at(-1)` could pick an earlier one.
      const { length } = platform.current.requests;
      app.store.dispatch(infoHandler.fetchUpdate());
      await eventually(() => platform.current.requests.length > length);
      const request = platform.current.requests.at(-1);
      return async () => {
        release();
        // Releasing alone isn't enough: a check made right after it could pass before the old data
        // had arrived.
        await answered(request);
      };
    },
  };
}

describe('the code by SMS at each sign-in', () => {
  const switchIt = (enable_2fa: boolean) =>
    profileSecurityTwoFactorFormHandler.submit({ enable_2fa });

  it('counts as switched on at once, even if the profile never comes again', async () => {
    // This account starts with the switch off, so turning it on is a visible change.
    platform.current.world.accounts[0].withoutSms = true;
    const { store, state, until, toast } = await start();
    // Set only after `start`, which needs the first load of the profile to succeed.
    platform.current.interfere(INFO, { lose: 'request' });
    store.dispatch(switchIt(true));
    await until(isTwoFactorOn);
    await eventually(() => toast()?.includes('успешно активирована') === true);
    // Turning the switch on passes the values straight through `onBeforeSubmit`; only turning it
    // off asks for a code.
    expect(platform.current.world.sms).toEqual([]);
    await until((next) => infoHandler.isFetching(next) === false);
    expect(isTwoFactorOn(state())).toBe(true);
  });

  it('shows what the platform has done when the answer was lost', async () => {
    platform.current.world.accounts[0].withoutSms = true;
    const { store, state, until } = await start();
    // The platform makes the change but its answer is lost, so `onSuccess` can't set the switch.
    // The new value has to come from the reload that `onFailureUpdate` asks for.
    platform.current.interfere(TWO_FACTOR, { lose: 'answer' });
    expect(isTwoFactorOn(state())).toBe(false);
    store.dispatch(switchIt(true));
    await until(isTwoFactorOn);
  });

  it('is not moved back by a reload that began before', async () => {
    platform.current.world.accounts[0].withoutSms = true;
    const { store, state, until, answerLate } = await start();
    // This reload is sent before the switch is used, so its answer still says that the code is
    // off.
    const answer = await answerLate();
    // The reload after the success is slowed down, so that the outdated answer can arrive while
    // the newer profile is still on its way.
    platform.current.interfere(INFO, { delay: 300 });
    store.dispatch(switchIt(true));
    await until(isTwoFactorOn);
    await answer();
    expect(isTwoFactorOn(state())).toBe(true);
  });

  it('stays as it is if the platform refuses, and the investor learns why', async () => {
    // For this account type the sandbox refuses the switch with the message expected below.
    platform.current.world.accounts[0].info.account_type = 10;
    platform.current.world.accounts[0].withoutSms = true;
    const { store, state, until, toast } = await start();
    store.dispatch(switchIt(true));
    await until(profileSecurityTwoFactorFormHandler.formError);
    expect(toast()).toBe('Эта функция доступна с тарифа Premium');
    expect(isTwoFactorOn(state())).toBe(false);
  });
});

it('a changed password is nowhere in the store afterwards', async () => {
  // With this answer the submit goes on to the password request without a code being entered.
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  platform.current.interfere('POST /invest/api/profile/password/edit', { body: { status: 'OK' } });
  const { store, state, countOf } = await start();
  const values = { old_password: 'investor', password: 'meadow-42', password_confirm: 'meadow-42' };
  // Filling the form as a screen would puts the passwords into the store first; without that,
  // there would be nothing for the reset in `close` to remove.
  store.dispatch(profilePasswordHandler.formInitialize({}));
  store.dispatch(profilePasswordHandler.formChange(values));
  store.dispatch(profilePasswordHandler.submit(values));
  await eventually(() => countOf(profilePasswordHandler.SUCCESS) === 1);
  await eventually(() => profilePasswordHandler.formSubmitting(state()) === false);
  const { recorder: _, ...records } = state();
  // 'meadow' occurs in both the new password and its confirmation, so one search finds either of
  // them anywhere outside `recorder`.
  expect(JSON.stringify(records)).not.toMatch(/meadow/);
});

it('a password whose change was not answered counts as possibly changed', async () => {
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  // Without an answer the app can't tell whether the password was changed, so the form's error is
  // the handler's `lostText`.
  platform.current.interfere('POST /invest/api/profile/password/edit', { lose: 'answer' });
  const { store, state, until } = await start();
  store.dispatch(
    profilePasswordHandler.submit({
      old_password: 'investor',
      password: 'meadow-42',
      password_confirm: 'meadow-42',
    }),
  );
  await until(profilePasswordHandler.formError);
  expect(profilePasswordHandler.formError(state())).toMatch(/пароль уже изменен/);
});

describe('the subjects of notifications', () => {
  // Reads the form's initial values rather than the loaded profile, because a choice shows there
  // before the platform has confirmed it.
  const news = (state: StoreState) => getNotificationsInitialValues(state).email?.news;

  /** Chooses whether e-mails bring news. */
  const choose = (state: StoreState, isOn: boolean) => {
    // The other e-mail subjects and the push channel are sent along unchanged, so that only `news`
    // differs.
    const { email, push } = getNotificationsInitialValues(state);
    return profileNotificationsHandler.submit({ email: { ...email!, news: isOn }, push });
  };

  it.each([
    ['while it is being saved', EDIT],
    ['while the profile is loaded again', INFO],
  ])('are not undone by an older profile that comes %s', async (_, slow) => {
    const { store, state, until, answerLate } = await start();
    const { length } = platform.current.requests;
    platform.current.interfere(slow, { delay: 200, times: 1 });
    store.dispatch(choose(state(), false));
    expect(news(state())).toBe(false);
    const answer = await answerLate();
    const isSlow = ({ method, path }: SeenRequest) => `${method} ${path}` === slow;
    // Reloads are counted from before the choice: the one held by `answerLate` and the one after
    // saving make 2. The edit request is sent once.
    const expected = slow === INFO ? 2 : 1;
    await eventually(
      () => platform.current.requests.slice(length).filter(isSlow).length === expected,
    );
    await answer();
    expect(news(state())).toBe(false);

    // From here on, the platform's own word counts, such as a change on its web site.
    await until((next) => infoHandler.selector(next)?.notifications.news === false);
    // The platform's value is changed only when no load is running, so that the `true` awaited
    // below comes from the new reload.
    await until((next) => !infoHandler.isFetching(next));
    platform.current.world.accounts[0].profile.notifications.news = true;
    store.dispatch(infoHandler.fetchUpdate());
    await until(news);
  });

  it('show what applies after the platform has refused a choice', async () => {
    const { store, state, until } = await start();
    platform.current.interfere(EDIT, { body: { status: 'error', error: 'Попробуйте завтра' } });
    store.dispatch(choose(state(), false));
    expect(news(state())).toBe(false);
    // The choice shows as off at once and returns to on when the refusal arrives.
    await until(news);
    expect(profileNotificationsHandler.formError(state())).toBe('Попробуйте завтра');
  });

  it('are left out for a channel that the profile lacks', async () => {
    const { store, state } = await start();
    // Takes the push channel out of the loaded profile, so the request body may contain `email`
    // alone.
    const { push_notifications: _, ...data } = infoHandler.selector(state()) as ProfileInfo;
    store.dispatch(infoHandler.update({ data: data as ProfileInfo }));
    store.dispatch(choose(state(), false));
    await eventually(() => platform.current.requests.at(-1)?.method === 'POST');
    expect(platform.current.requests.at(-1)?.body).toEqual({
      email: expect.objectContaining({ news: false }),
    });
  });
});
