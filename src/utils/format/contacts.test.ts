import {
  buildEmailLink,
  buildPhoneLink,
  buildTelegramLink,
  buildWhatsAppLink,
  formatPhoneNumber,
} from './contacts';

it.each([
  ['8 (999) 123 45 67', formatPhoneNumber('+7 999 123-45-67')],
  ['+7 (999) 123-45-67', formatPhoneNumber('89991234567', '+7', '-')],
  ['8 (999) 123 45 67', formatPhoneNumber('9991234567')],
  ['8 (999) 123 45 67', formatPhoneNumber('00 7 999 123 45 67')],
  ['8 800 55-35', formatPhoneNumber('8 800 55-35')],
  ['', formatPhoneNumber('нет')],

  ['mailto:help@platform.example', buildEmailLink('help@platform.example')],
  ['tel:+79991234567', buildPhoneLink('+7 (999) 123-45_67')],
  ['https://telegram.example/ivan%2Fpetrov', buildTelegramLink('ivan/petrov')],
  ['https://whatsapp.example/send?phone=79991234567', buildWhatsAppLink('+7 (999) 123-45-67')],
])('gives %s', (expected, given) => {
  expect(given).toBe(expected);
});
