import { settings } from '#/settings';

/** Writes a Russian phone number from the last ten digits of a text. A text with fewer digits stays as it is. */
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
