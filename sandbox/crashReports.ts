import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';

/** What the app has sent to the service of crash reports: an error is an "event", a timed piece of work a "transaction". */
export type CrashReport = { type: string; content: Record<string, unknown> };

/** Where the SDK sends its envelopes: the path comes of the project's number in the address that it is given. */
export const isCrashReportPath = (path: string) => /^\/api\/\d+\/envelope\/$/.test(path);

/** An envelope is a line about itself, and then for each item a line about it and a line with it. */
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

/** Answers as the service of crash reports, and keeps what it is told. */
export async function answerCrashReport(
  request: IncomingMessage,
  response: ServerResponse,
  reports: CrashReport[],
) {
  reports.push(...readEnvelope(await text(request)));
  response.writeHead(200, { 'Content-Type': 'application/json' }).end('{}');
}
