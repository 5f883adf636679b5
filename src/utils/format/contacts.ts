import { settings } from '#/settings';

/** A Russian number from its last ten digits; a text with fewer comes back as it was. */
export function formatPhoneNumber(text: string, prefix = '8', separator = ' '): string {
  const digits = text.replace(/\D/g, '');
  if (!digits) {
    return '';
  }
  const parts = /(\d{3})(\d{3})(\d\d)(\d\d)$/.exec(digits.replace(/^[78]/, ''));
  if (!parts) {
    return text;
  }
  const [, code, ...rest] = parts;
  return `${prefix} (${code}) ${rest.join(separator)}`;
}

export const buildEmailLink = (address: string) => `mailto:${address}`;

export const buildPhoneLink = (number: string) => `tel:${number.replace(/[-_()\s]/g, '')}`;

export const buildTelegramLink = (userName: string) =>
  `${settings.telegramAddress}${encodeURIComponent(userName)}`;

export function buildWhatsAppLink(phone: string): string {
  const number = phone.replace(/[-+_()\s]/g, '');
  return `${settings.whatsAppAddress}?phone=${encodeURIComponent(number)}`;
}
