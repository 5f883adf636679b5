import { randomInt, randomUUID } from 'node:crypto';

const LIFETIME = 300_000;
const ATTEMPTS = 5;

/** A message as the phone gets it. */
export type Sms = { id: string; phone: string; action: string; code: string; text: string };

/** The values of the operation that a code confirms. */
type Operation = Readonly<Record<string, unknown>>;

type SentCode = Sms & {
  data: Operation;
  expires: number;
  attemptsLeft: number;
  isConfirmed: boolean;
};

/** A phone number is the same with and without its leading plus. Any other extra character makes it an unknown one. */
export const bareNumber = (phone: string) => phone.replace(/^\+/, '');

/** Codes that confirm an operation: each serves one operation of one phone, once. */
export function createSmsCodes(onSms: (sms: Sms) => void = () => {}) {
  const codes = new Map<string, SentCode>();
  /** Every SMS that was sent, oldest first. */
  const sms: Sms[] = [];

  return {
    sms,
    /** Sends a code and returns the code's id. */
    sendSms(phone: string, action: string, data: Operation = {}): string {
      const code = String(randomInt(10_000)).padStart(4, '0');
      const text = `${code} – код подтверждения. Никому его не сообщайте.`;
      const message = { id: randomUUID(), phone: bareNumber(phone), action, code, text };
      codes.set(message.id, {
        ...message,
        data,
        expires: Date.now() + LIFETIME,
        attemptsLeft: ATTEMPTS,
        isConfirmed: false,
      });
      sms.push(message);
      onSms(message);
      return message.id;
    },
    confirmSms(id: string, code: string): 'valid' | 'invalid' | 'dead' {
      const sent = codes.get(id);
      if (!sent || sent.isConfirmed || sent.expires < Date.now() || sent.attemptsLeft === 0) {
        return 'dead';
      }
      sent.isConfirmed = sent.code === code;
      sent.attemptsLeft -= 1;
      return sent.isConfirmed ? 'valid' : 'invalid';
    },
    /**
     * True if the phone's owner has confirmed this operation, with exactly the given values. The confirmation is used up
     * by the call.
     */
    takeSmsProof(id: unknown, action: string, phone: string, values: Operation = {}): boolean {
      const sent = codes.get(String(id));
      const isProof =
        sent?.isConfirmed === true &&
        sent.action === action &&
        sent.phone === bareNumber(phone) &&
        Object.entries(values).every(([name, value]) => sent.data[name] === value);
      return isProof && codes.delete(sent.id);
    },
  };
}
