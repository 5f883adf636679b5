import { spawn } from 'node:child_process';
import { constants } from 'node:os';
import { delimiter, dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { inspect } from 'node:util';

export const ROOT = dirname(__dirname);

export const say = (line: string) => process.stdout.write(`${line}\n`);

/** Something that whoever runs the command can mend: its message tells them how, and no stack is shown. */
export class Failure extends Error {
  override name = 'Failure';
}

/** Runs what a command does; an error ends it with code 1. */
export function mainProgram(main: () => Promise<void>) {
  main().catch((error: unknown) => {
    process.stderr.write(`${error instanceof Failure ? error.message : inspect(error)}\n`);
    process.exit(1);
  });
}

export type Environment = Record<string, string | undefined>;

export type RunOptions = {
  cwd?: string;
  /** Added to the own environment; undefined takes a variable out of it. */
  env?: Environment;
  /** Gets the output while it comes, too. */
  onOutput?: (text: string) => void;
};

/** The running commands: each leads a process group of its own, so that its helpers end with it. */
const groups = new Set<number>();

/** Whether the user has had enough. */
let isEnding = false;

/** Tells whether anybody was left to hear it; the signal 0 only asks. */
function signalGroup(group: number, signal: NodeJS.Signals | 0): boolean {
  try {
    return process.kill(-group, signal);
  } catch {
    return false;
  }
}

/** Runs a command to its end and gives its output; one that fails throws a `Failure` that holds the output. */
export function run(command: string, args: string[], options: RunOptions = {}): Promise<string> {
  const tools = join(ROOT, 'node_modules', '.bin');
  const child = spawn(command, args, {
    cwd: options.cwd ?? ROOT,
    env: {
      ...process.env,
      // The output is read by programs too.
      FORCE_COLOR: '0',
      PATH: `${tools}${delimiter}${process.env.PATH}`,
      ...options.env,
    },
    stdio: ['ignore', 'pipe', 'pipe'],
    detached: true,
  });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text: string) => {
      output += text;
      options.onOutput?.(text);
    });
  }
  const group = child.pid;
  if (group) {
    groups.add(group);
    child.once('exit', () => {
      if (!isEnding) {
        signalGroup(group, 'SIGKILL');
        groups.delete(group);
      }
    });
  }
  return new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('close', (code, signal) => {
      if (isEnding) {
        // Some commands report success when they are told to end, and nobody waits for the result any more.
        return;
      }
      if (code === 0) {
        resolve(output);
      } else {
        reject(
          new Failure(`${output.trimEnd()}\n${command} ended with ${signal ?? `code ${code}`}.`),
        );
      }
    });
  });
}

const PATIENCE = 5000;

/** Lets the commands put away what they have open. */
async function endGroups(deadline = Date.now() + PATIENCE): Promise<void> {
  const hasLeft = [...groups].every((group) => !signalGroup(group, 0));
  if (!hasLeft && Date.now() < deadline) {
    await wait(50);
    await endGroups(deadline);
  }
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.once(signal, () => {
    isEnding = true;
    const code = process.exitCode ?? 128 + constants.signals[signal];
    groups.forEach((group) => signalGroup(group, 'SIGTERM'));
    void endGroups().then(() => process.exit(code));
  });
}

process.on('exit', () => groups.forEach((group) => signalGroup(group, 'SIGKILL')));
