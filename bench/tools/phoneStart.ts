import { readFileSync } from 'node:fs';
import { Script } from 'node:vm';

import { nativeModules, type ReportedError } from './nativeModules';

/**
 * This program starts an Android bundle up to its first screen, in place of a phone, and prints how many milliseconds
 * the processor worked for that. By the clock, a busy machine would slow a long start less than a short one. The program
 * is run anew for each measurement, because a second start would find everything evaluated.
 */
const [file, firstScreen, config] = process.argv.slice(2) as [string, string, string];

/** Milliseconds to wait for the first screen. */
const PATIENCE = 20_000;

// The bundle replaces some of these globals by its own.
const { performance, process: host } = globalThis;

const crashReports: string[] = [];

function fail(reason: string | undefined) {
  host.stderr.write(`${file} didn't get to its first screen. ${reason}\n`);
  crashReports.forEach((content) => host.stderr.write(`Sent to the crash reports: ${content}\n`));
  host.exit(1);
}

let lastError = 'No error was reported.';

function report({ message, stack, isFatal }: ReportedError) {
  const calls = stack.map(({ methodName, lineNumber }) => `  at ${methodName}, line ${lineNumber}`);
  lastError = [message, ...calls.slice(0, 10)].join('\n');
  if (isFatal) {
    fail(lastError);
  }
}

type Node = { testID?: string; children: Node[] };

const withoutChildren = ({ testID }: Node): Node => ({ testID, children: [] });

const hasFirstScreen = ({ testID, children }: Node): boolean =>
  testID === firstScreen || children.some(hasFirstScreen);

/** The phone's side of React's drawing. React hands it all views at every change. */
const views = {
  createNode: (_tag: number, _view: string, _root: number, props: Partial<Node> | null): Node => ({
    testID: props?.testID,
    children: [],
  }),
  cloneNode: (node: Node) => ({ ...node }),
  cloneNodeWithNewProps: (node: Node) => ({ ...node }),
  cloneNodeWithNewChildren: withoutChildren,
  cloneNodeWithNewChildrenAndProps: withoutChildren,
  appendChild: (parent: Node, child: Node) => parent.children.push(child),
  createChildSet: () => [],
  appendChildToSet: (all: Node[], child: Node) => all.push(child),
  completeRoot(_root: number, all: Node[]) {
    if (all.some(hasFirstScreen)) {
      const { user, system } = host.cpuUsage(start);
      host.stdout.write(String((user + system) / 1000));
      host.exit();
    }
  },
  registerEventHandler() {},
  unstable_getCurrentEventPriority() {},
  dispatchCommand() {},
  measureInWindow() {},
};

// Phones compile the bundle before they get it, so that doesn't count.
const bundle = new Script(readFileSync(file, 'utf8'), { filename: file });

// Packages would take the phone for a server.
Reflect.deleteProperty(globalThis, 'process');
Object.assign(
  globalThis,
  nativeModules(config, report, (content) => crashReports.push(content)),
  {
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
    nativeFabricUIManager: views,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeLoggingHook() {},
    nativePerformanceNow: () => performance.now(),
    requestAnimationFrame: (draw: () => void) => setTimeout(draw, 16),
    cancelAnimationFrame: clearTimeout,
  },
);
host.on('uncaughtException', ({ stack }) => fail(stack));
setTimeout(() => fail(lastError), PATIENCE);

const start = host.cpuUsage();
bundle.runInThisContext();
const { RN$AppRegistry: apps } = globalThis as unknown as {
  RN$AppRegistry: { runApplication(name: string, options: object): void };
};
apps.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
