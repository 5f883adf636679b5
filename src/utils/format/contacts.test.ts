import {
  buildEmailLink,
  buildPhoneLink,
  buildTelegramLink,
  buildWhatsAppLink,
  formatPhoneNumber,
} from './contacts';

it.each([
  ['+7 999 123-45-67', '8 (999) 123 45 67'],
  ['9991234567', '8 (999) 123 45 67'],
  ['00 7 999 123 45 67', '8 (999) 123 45 67'],
  ['8 800 55-35', '8 800 55-35'],
  ['нет', ''],
])('the phone number "%s" is written as "%s"', (number, text) => {
  expect(formatPhoneNumber(number)).toBe(text);
});

it('writes a phone number with the given prefix and separator', () => {
  expect(formatPhoneNumber('89991234567', '+7', '-')).toBe('+7 (999) 123-45-67');
});

it.each([
  ['an e-mail', buildEmailLink('help@platform.example'), 'mailto:help@platform.example'],
  ['a call', buildPhoneLink('+7 (999) 123-45_67'), 'tel:+79991234567'],
  ['a Telegram chat', buildTelegramLink('ivan/petrov'), 'https://telegram.example/ivan%2Fpetrov'],
  [
    'a WhatsApp chat',
    buildWhatsAppLink('+7 (999) 123-45-67'),
    'https://whatsapp.example/send?phone=79991234567',
  ],
])('builds a link to %s', (_name, link, expected) => {
  expect(link).toBe(expected);
});
