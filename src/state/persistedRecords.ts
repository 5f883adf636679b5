import { sharedSettingsHandler } from './account/sharedSettingsHandler';
import { tokenHandler } from './auth/tokenHandler';
import { lastSuccessLoginHandler } from './auth_v2/lastSuccessLoginHandler';
import type { PersistedRecords } from './framework/store/persistence';
import { pushWithdrawalHandler } from './profile/pushWithdrawal';

/** The parts of the state that outlive the app's process. Each has its own entry in the phone's secure storage. */
export const persistedRecords: PersistedRecords = {
  secure: { key: 'secure', reducer: tokenHandler.reducer },
  last_success_login: { key: 'last_success_login', reducer: lastSuccessLoginHandler.reducer },
  shared_settings: {
    key: 'shared_settings',
    isJoined: true,
    reducer: sharedSettingsHandler.reducer,
  },
  push_withdrawal: { key: 'push_withdrawal', reducer: pushWithdrawalHandler.reducer },
};
