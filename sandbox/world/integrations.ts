import { randomUUID } from 'node:crypto';

/** Outside services that may read an account with a token. The last one is listed, but the app doesn't offer it. */
const SERVICES = [
  { id: '0b7f4a52-6f0e-4c1d-9a35-1d2f5b8c7e01', title: 'Дневник инвестора', picture: 1 },
  { id: '5d9c1e60-2a47-4b8f-8e13-7a6b4c3d2f02', title: 'Все портфели', picture: 2 },
  { id: '9e3a8b71-4c5d-4f6e-b702-3c8d9e0f1a03', title: 'Учёт вложений и доходов семьи' },
  { id: 'c2e82cc0-cd6c-4f33-8171-9015fb637e3a', title: 'Скрытый сервис' },
] as const;

/** What an account has agreed with one service. Without a token, the service can't read the account. */
type Connection = { token?: string; last_usage_date?: string };

export type Connections = Partial<Record<string, Connection>>;

const isKnown = (id: string) => SERVICES.some((service) => service.id === id);

const statusOf = ({ token, last_usage_date }: Connection = {}) =>
  token ? (last_usage_date ? 'active' : 'waiting') : 'none';

export const listServices = (connections: Connections) =>
  SERVICES.map(({ id, title, ...more }) => ({
    id,
    title,
    url: `https://${id.slice(0, 8)}.example/`,
    ...('picture' in more && { icon: `/invest/media/companies/${more.picture}.png` }),
    status: statusOf(connections[id]),
    last_usage_date: connections[id]?.last_usage_date ?? null,
  }));

/** Makes a new token for a service, which replaces the old one. Returns undefined if there is no such service. */
export function connect(connections: Connections, id: string): string | undefined {
  if (!isKnown(id)) {
    return undefined;
  }
  const token = randomUUID().replaceAll('-', '');
  connections[id] = { ...connections[id], token };
  return token;
}

/** Deletes the token of a service. Returns false if there is none. */
export function disconnect(connections: Connections, id: string): boolean {
  const isConnected = connections[id]?.token !== undefined;
  delete connections[id];
  return isConnected;
}

/** One service has used its token, one hasn't yet, and the others have none. */
export const someConnections = (): Connections => ({
  [SERVICES[1].id]: { token: 'sandbox-token-1', last_usage_date: '2026-12-28T09:30:00+03:00' },
  [SERVICES[2].id]: { token: 'sandbox-token-2' },
});
