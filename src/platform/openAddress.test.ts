import { Linking } from 'react-native';

import { useLog } from '#test/testStore';

import { showAlert } from './alert';
import { openAddress, openPaymentLink } from './openAddress';

jest.mock('./alert', () => ({ showAlert: jest.fn() }));

useLog();

const BANK_APP = 'bank100000000004://qr.example/AS10?type=02';

it.each([
  ['https://bank.example/pay', true, true],
  ['tel:+74950000000', true, true],
  [BANK_APP, false, true],
  ['javascript:alert(1)', false, false],
  [' JavaScript:alert(1)', false, false],
  ['data:text/html,<script>alert(1)</script>', false, false],
  ['file:///data/data/app/files/installed', false, false],
  ['content://contacts/people/1', false, false],
])('%s opens from outside: %s, and for a payment: %s', (address, isOpened, isPaidBy) => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const tryTo = (open: (address: string) => void) => {
    opened.mockClear();
    jest.mocked(showAlert).mockClear();
    open(address);
    // Whoever presses a link either leaves the app or learns why not.
    expect(showAlert).toHaveBeenCalledTimes(opened.mock.calls.length === 0 ? 1 : 0);
    return opened.mock.calls.flat().includes(address);
  };
  expect([tryTo(openAddress), tryTo(openPaymentLink)]).toEqual([isOpened, isPaidBy]);
});
