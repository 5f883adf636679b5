import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';

/** Something that the app sent to the crash report service: an "event" is an error, a "transaction" a timed task. */
export type CrashReport = { type: string; content: Record<string, unknown> };

/** True for a path that the crash report SDK posts to. It holds the project's number, taken from the DSN address. */
export const isCrashReportPath = (path: string) => /^\/api\/\d+\/envelope\/$/.test(path);

/** An envelope has one JSON text per line: its own header, and then a header and the content of each item. */
function readEnvelope(envelope: string): CrashReport[] {
  const [, ...lines] = envelope.split('\n').filter(Boolean);
  return lines.flatMap((line, index) =>
    index % 2 === 0
      ? {
          type: (JSON.parse(line) as { type: string }).type,
          content: JSON.parse(lines[index + 1] ?? '{}') as Record<string, unknown>,
        }
      : [],
  );
}

/** Answers a request in place of the crash report service, and adds what it carries to `reports`. */
export async function answerCrashReport(
  request: IncomingMessage,
  response: ServerResponse,
  reports: CrashReport[],
) {
  reports.push(...readEnvelope(await text(request)));
  response.writeHead(200, { 'Content-Type': 'application/json' }).end('{}');
}
