import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';

import { Failure, mainProgram, say } from '../scripts/processes';

import { ratioOf, type Benchmark } from './tools/benchmark';

/** Every file beside this one exports a `benchmark`, or a list of them. */
async function allBenchmarks(): Promise<Benchmark[]> {
  const files = readdirSync(__dirname).filter(
    (name) => name.endsWith('.ts') && name !== basename(__filename),
  );
  const modules = await Promise.all(
    files.map(
      (name) => import(join(__dirname, name)) as Promise<{ benchmark: Benchmark | Benchmark[] }>,
    ),
  );
  return modules.flatMap(({ benchmark }) => benchmark);
}

async function isWithinLimit({ name, limit, measure }: Benchmark): Promise<boolean> {
  const costs = await measure();
  const ratio = ratioOf(costs);
  const ok = ratio <= limit;
  say(`${name}: ${ratio.toFixed(2)}, limit ${limit}, ${ok ? 'ok' : 'over'}`);
  if (costs.note) {
    say(`  ${costs.note}`);
  }
  return ok;
}

mainProgram(async () => {
  const wanted = process.argv.slice(2).join(' ');
  const all = await allBenchmarks();
  const chosen = all.filter(({ name }) => name.toLowerCase().includes(wanted.toLowerCase()));
  if (chosen.length === 0) {
    throw new Failure(
      `No benchmark is called "${wanted}"; there are:\n${all.map(({ name }) => name).join('\n')}`,
    );
  }
  let ok = true;
  for (const benchmark of chosen) {
    // Benchmarks run one after the other, because side by side they would slow each other down.
    ok = (await isWithinLimit(benchmark)) && ok;
  }
  process.exit(ok ? 0 : 1);
});
