import { createSmsCodes } from './sms';

const PHONE = '+79160000017';

function send() {
  const codes = createSmsCodes();
  const id = codes.sendSms(PHONE, 'login');
  const code = codes.sms[0]?.code ?? '';
  return { ...codes, id, code, wrong: code === '0000' ? '1111' : '0000' };
}

afterEach(() => void jest.restoreAllMocks());

it('a code confirms one operation of one phone, once', () => {
  const { confirmSms, takeSmsProof, id, code, wrong } = send();
  expect(confirmSms(id, wrong)).toBe('invalid');
  expect(takeSmsProof(id, 'login', PHONE)).toBe(false);
  expect(confirmSms(id, code)).toBe('valid');
  expect(confirmSms(id, code)).toBe('dead');

  expect(takeSmsProof(id, 'reset-pass', PHONE)).toBe(false);
  expect(takeSmsProof(id, 'login', '79030000042')).toBe(false);
  expect(takeSmsProof(id, 'login', '79160000017')).toBe(true);
  expect(takeSmsProof(id, 'login', PHONE)).toBe(false);
});

it('a code confirms an operation only with the values that it was requested for', () => {
  const { sendSms, confirmSms, takeSmsProof, sms } = createSmsCodes();
  const id = sendSms(PHONE, 'withdraw', { amount: 1000 });
  confirmSms(id, sms[0]?.code ?? '');
  expect(takeSmsProof(id, 'withdraw', PHONE, { amount: 9000 })).toBe(false);
  expect(takeSmsProof(id, 'withdraw', PHONE, { amount: 1000 })).toBe(true);
});

it('a code dies after five wrong attempts, and after five minutes', () => {
  const guessed = send();
  for (let attempt = 0; attempt < 5; attempt += 1) {
    expect(guessed.confirmSms(guessed.id, guessed.wrong)).toBe('invalid');
  }
  expect(guessed.confirmSms(guessed.id, guessed.code)).toBe('dead');

  const late = send();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  expect(late.confirmSms(late.id, late.code)).toBe('dead');
});
