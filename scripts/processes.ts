import { spawn } from 'node:child_process';
import { once } from 'node:events';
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

/** The running commands, by process group: each leads one of its own, so that its helpers end with it. */
const running = new Map<number, Promise<unknown>>();

function signalGroup(group: number, signal: NodeJS.Signals) {
  try {
    process.kill(-group, signal);
  } catch {
    // Nobody is left in it.
  }
}

/** Runs a command to its end and gives its output; one that fails throws a `Failure` that holds the output. */
export function run(command: string, args: string[], options: RunOptions = {}): Promise<string> {
  const tools = join(ROOT, 'node_modules', '.bin');
  const child = spawn(command, args, {
    cwd: options.cwd ?? ROOT,
    env: {
      ...process.env,
      FORCE_COLOR: undefined,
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
    running.set(
      group,
      once(child, 'exit').finally(() => {
        signalGroup(group, 'SIGKILL');
        running.delete(group);
      }),
    );
  }
  return new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('close', (code, signal) => {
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

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.once(signal, () => {
    const code = process.exitCode ?? 128 + constants.signals[signal];
    for (const group of running.keys()) {
      signalGroup(group, 'SIGTERM');
    }
    void Promise.race([Promise.all(running.values()), wait(PATIENCE)]).then(() =>
      process.exit(code),
    );
  });
}

process.on('exit', () => {
  for (const group of running.keys()) {
    signalGroup(group, 'SIGKILL');
  }
});
