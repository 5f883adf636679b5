import { spawn } from 'node:child_process';
import { constants } from 'node:os';
import { delimiter, dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { inspect } from 'node:util';

export const ROOT = dirname(__dirname);

export const say = (line: string) => process.stdout.write(`${line}\n`);

/** An error that whoever runs a command can put right: only its message is shown, without a stack. */
export class Failure extends Error {
  override name = 'Failure';
}

/** Runs a command's main function. If it fails, the process ends with code 1. */
export function mainProgram(main: () => Promise<void>) {
  main().catch((error: unknown) => {
    process.stderr.write(`${error instanceof Failure ? error.message : inspect(error)}\n`);
    process.exit(1);
  });
}

export type Environment = Record<string, string | undefined>;

export type RunOptions = {
  cwd?: string;
  /** Variables added to the environment of this process. The value undefined removes a variable. */
  env?: Environment;
  /** Called with each piece of the output as it comes. */
  onOutput?: (text: string) => void;
};

/** Process groups of the running commands. Each command leads a group of its own, so that its helpers end with it. */
const groups = new Set<number>();

/** True once this process was told to end, for example by Ctrl+C. */
let isEnding = false;

/** Sends a signal, and returns false if the group has no process left. The signal 0 only checks that. */
function signalGroup(group: number, signal: NodeJS.Signals | 0): boolean {
  try {
    return process.kill(-group, signal);
  } catch {
    return false;
  }
}

/** Runs a command to its end and returns its output. If the command fails, this throws a `Failure` with the output. */
export function run(command: string, args: string[], options: RunOptions = {}): Promise<string> {
  const tools = join(ROOT, 'node_modules', '.bin');
  const child = spawn(command, args, {
    cwd: options.cwd ?? ROOT,
    env: {
      ...process.env,
      // Colour codes would disturb the code that reads the output.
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
        // The result no longer counts. Some commands even report success when they are told to end.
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

/** Waits until the commands have ended by themselves, or the time is up. */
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
