import { maskSecrets } from './utils/maskSecrets';

export type LogLevel = 'debug' | 'info' | 'warning' | 'error';

/** A line as it leaves the logger: secrets are already masked. */
export type LogLine = { level: LogLevel; message: string; details: unknown[] };

export type LogSink = (line: LogLine) => void;

const CONSOLE = { debug: 'debug', info: 'info', warning: 'warn', error: 'error' } as const;

function writeToConsole({ level, message, details }: LogLine) {
  // eslint-disable-next-line no-console -- the log is the only place that writes to the console
  console[CONSOLE[level]](message, ...details);
}

const sinks = new Set<LogSink>([writeToConsole]);

/** Adds a receiver of the log's lines, such as crash reporting. Returns a function that removes it. */
export function attachLogSink(sink: LogSink): () => void {
  sinks.add(sink);
  return () => sinks.delete(sink);
}

function write(level: LogLevel, message: string, details: unknown[]) {
  if (level === 'debug' && !__DEV__) {
    return;
  }
  const line: LogLine = {
    level,
    message: maskSecrets(message) as string,
    details: details.map(maskSecrets),
  };
  for (const sink of sinks) {
    sink(line);
  }
}

const writer =
  (level: LogLevel) =>
  (message: string, ...details: unknown[]) =>
    write(level, message, details);

export const log = {
  debug: writer('debug'),
  info: writer('info'),
  warning: writer('warning'),
  error: writer('error'),
};
