import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { findBrowser } from './browser';
import { build } from './build';
import { checkNativeProjects, checkPhoneBundles } from './native';
import { Failure, mainProgram, ROOT, run, say } from './processes';

type Step = {
  /** Steps that must have succeeded before this one starts. */
  needs?: StepName[];
  /** Such a step starts when all others have ended. Beside them, what it waits for would come too late. */
  isLast?: boolean;
  run: () => Promise<unknown>;
  /** Patterns that find the numbers of tests in the step's output. Without them, the step counts as one test. */
  counts?: { passed: RegExp; failed: RegExp };
};

type StepName =
  | 'format'
  | 'lint'
  | 'types'
  | 'unit'
  | 'web'
  | 'chromium'
  | 'browser'
  | 'phones'
  | 'native';

const STEPS: Record<StepName, Step> = {
  format: { run: () => run('oxfmt', ['--check', '.']) },
  lint: { run: () => run('oxlint', ['--type-aware', '--deny-warnings']) },
  types: {
    run: async () => {
      for (const name of ['tsconfig', 'tsconfig.web', 'tsconfig.phones', 'tsconfig.chartPage']) {
        await run('tsc', ['--noEmit', '--project', `${name}.json`]);
      }
    },
  },
  web: { run: () => build('web') },
  chromium: { run: findBrowser },
  unit: {
    run: () => run('jest', ['--ci']),
    counts: { passed: /^Tests:.* (\d+) passed/m, failed: /^Tests:.* (\d+) failed/m },
  },
  phones: { run: checkPhoneBundles },
  native: { run: checkNativeProjects },
  browser: {
    needs: ['web', 'chromium'],
    isLast: true,
    run: runScenarios,
    counts: { passed: /^ℹ pass (\d+)$/m, failed: /^ℹ fail (\d+)$/m },
  },
};

async function runScenarios() {
  const files = readdirSync(join(ROOT, 'e2e')).filter((name) => name.endsWith('.e2e.ts'));
  const paths = files.map((name) => join('e2e', name));
  const notes = mkdtempSync(join(tmpdir(), 'scenarios-'));
  process.once('exit', () => rmSync(notes, { recursive: true, force: true }));
  const env = { WEB_ROOT: await build('web'), SEEN_KINDS: join(notes, 'seen-kinds') };
  // The time limit ends scenarios that wait for something that a faulty app never shows.
  const options = ['--import', 'tsx', '--test', '--test-timeout=600000', '--test-reporter=spec'];
  return run('node', [...options, ...paths], { env });
}

type Result = { passed: number; failed: number };

const results = new Map<StepName, Promise<Result>>();

function resultOf(name: StepName): Promise<Result> {
  const result = results.get(name) ?? runStep(name, STEPS[name]);
  results.set(name, result);
  return result;
}

async function runStep(name: StepName, { needs = [], run: work, counts }: Step): Promise<Result> {
  const needed = await Promise.all(needs.map(resultOf));
  if (needed.some(({ failed }) => failed > 0)) {
    say(`FAILED  ${name}: it needs ${needs.join(' and ')}`);
    return { passed: 0, failed: 1 };
  }
  const start = performance.now();
  const [ok, output] = await work().then(
    (value) => [true, String(value)] as const,
    (error: unknown) => {
      if (!(error instanceof Failure)) {
        throw error;
      }
      return [false, error.message] as const;
    },
  );
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  say(`${ok ? 'ok    ' : 'FAILED'}  ${name.padEnd(8)} ${seconds.padStart(6)} s`);
  if (!ok) {
    say(`${output}\n`);
  }
  const count = (pattern?: RegExp) => Number(pattern?.exec(output)?.[1] ?? 0);
  const failed = count(counts?.failed);
  return {
    passed: counts ? count(counts.passed) : Number(ok),
    // A step that crashes has failed, even if none of its tests has.
    failed: ok ? failed : Math.max(failed, 1),
  };
}

function chosenSteps(): StepName[] {
  const all = Object.keys(STEPS) as StepName[];
  const chosen = process.argv.slice(2);
  const unknown = chosen.find((name) => !all.some((step) => step === name));
  if (unknown !== undefined) {
    throw new Failure(`There is no step "${unknown}"; the steps are ${all.join(', ')}.`);
  }
  return chosen.length > 0 ? (chosen as StepName[]) : all;
}

mainProgram(async () => {
  const steps = chosenSteps();
  say(`Running ${steps.join(', ')} …`);
  await Promise.all(steps.filter((name) => !STEPS[name].isLast).map(resultOf));
  await Promise.all(steps.map(resultOf));
  // The map also has the steps that the chosen ones needed.
  const done = await Promise.all(results.values());
  const sum = (key: keyof Result) => done.reduce((total, result) => total + result[key], 0);
  say(`${sum('passed')} passed, ${sum('failed')} failed`);
  process.exit(sum('failed') > 0 ? 1 : 0);
});
