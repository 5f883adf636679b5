/** The phone's connection in tests. Jest uses this file in place of the package by itself. */
type Connection = {
  type: string;
  isConnected: boolean | null;
  isInternetReachable: boolean | null;
};

type Listener = (state: Connection) => void;

const listeners = new Set<Listener>();

let current: Connection = { type: 'wifi', isConnected: true, isInternetReachable: true };

export enum NetInfoStateType {
  unknown = 'unknown',
}

export function setConnection(connection: Partial<Connection>) {
  current = { ...current, ...connection };
  listeners.forEach((tell) => tell(current));
}

export const configure = () => {};

export function addEventListener(tell: Listener) {
  listeners.add(tell);
  tell(current);
  return () => listeners.delete(tell);
}

export const refresh = jest.fn(async () => current);
