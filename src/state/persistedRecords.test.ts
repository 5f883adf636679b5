import { memoryStorage, startStore } from '#test/testStore';

import { getSharedSettings } from './account/sharedSettingsHandler';
import { getTokenData } from './auth/tokenHandler';
import { getLastSuccessLogin } from './auth_v2/lastSuccessLoginHandler';
import { STORED_VERSION } from './framework/store/persistence';
import { pushWithdrawalHandler } from './profile/pushWithdrawal';

/** The phone's entries as each version has written them. Never change one, because phones still hold them. */
const SAVED: Readonly<Record<number, Readonly<Record<string, string>>>> = {
  1: {
    secure:
      '{"version":1,"data":{"access":"access-42","refresh":"refresh-42","createdDate":"2027-01-01T09:30:00.000Z"}}',
    last_success_login:
      '{"version":1,"data":{"name":"Орлова Марина Сергеевна","phone":"79160000017"}}',
    shared_settings:
      '{"version":1,"data":{"theme":"dark","device_uuid":"d1f0","personal":{"1017":{"device_token_registered":true,"welcome_test_discarded_times":2}}}}',
    push_withdrawal:
      '{"version":1,"data":{"device_token":"push-42","possible_tokens":["push-41"]}}',
  },
};

it('has a saved entry of every version', () => {
  expect(Object.keys(SAVED).map(Number)).toEqual(
    Array.from({ length: STORED_VERSION }, (_, index) => index + 1),
  );
});

it.each(Object.entries(SAVED))(
  'an app with entries of version %s stays signed in and keeps its settings',
  async (_, entries) => {
    const storage = memoryStorage();
    Object.entries(entries).forEach(([name, text]) => storage.entries.set(name, text));
    const reads = jest.spyOn(storage, 'readEntry');
    const { store } = await startStore({}, storage);
    expect(reads.mock.calls.flat().sort()).toEqual(Object.keys(entries).sort());

    const state = store.getState();
    expect(getTokenData(state)).toEqual({
      access: 'access-42',
      refresh: 'refresh-42',
      createdDate: '2027-01-01T09:30:00.000Z',
    });
    expect(getLastSuccessLogin(state)).toEqual({
      name: 'Орлова Марина Сергеевна',
      phone: '79160000017',
    });
    expect(getSharedSettings(state)).toEqual({
      theme: 'dark',
      device_uuid: 'd1f0',
      personal: { 1017: { device_token_registered: true, welcome_test_discarded_times: 2 } },
    });
    expect(pushWithdrawalHandler.selector(state)).toEqual({
      device_token: 'push-42',
      possible_tokens: ['push-41'],
    });
  },
);
