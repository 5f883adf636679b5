import * as phone from 'expo-local-authentication';

import { askForBiometrics, getBiometricKinds } from './biometrics';
import { setOs } from './os';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual<object>('expo-local-authentication'),
  authenticateAsync: jest.fn(),
  getEnrolledLevelAsync: jest.fn(),
  hasHardwareAsync: async () => true,
  isEnrolledAsync: async () => true,
  supportedAuthenticationTypesAsync: async () => [2],
}));

const { BIOMETRIC_STRONG, BIOMETRIC_WEAK, SECRET } = phone.SecurityLevel;

afterEach(() => setOs(undefined));

it.each([
  ['strong biometrics of an Android phone can open the account', 'android', BIOMETRIC_STRONG, true],
  ['a weak face unlock of an Android phone can not', 'android', BIOMETRIC_WEAK, false],
  ['biometrics of an iPhone can, even if they are locked for now', 'ios', SECRET, true],
] as const)('%s', async (_, os, level, isAccepted) => {
  setOs(os);
  jest.mocked(phone.getEnrolledLevelAsync).mockResolvedValue(level);
  expect(await getBiometricKinds()).toEqual(isAccepted ? ['face'] : undefined);
});

it('a weak face unlock is refused even if the phone also has a fingerprint', async () => {
  await askForBiometrics({ promptMessage: 'Разблокировка', cancelLabel: 'PIN-код' });
  expect(jest.mocked(phone.authenticateAsync).mock.lastCall?.[0]).toMatchObject({
    biometricsSecurityLevel: 'strong',
    disableDeviceFallback: true,
  });
});
