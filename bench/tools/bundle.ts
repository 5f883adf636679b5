import { readFile, writeFile } from 'node:fs/promises';
import { dirname, join, parse } from 'node:path';

import { build, expoEnvironment } from '../../scripts/build';
import { ROOT, run } from '../../scripts/processes';

/** Bundles any entry of this project as a release of the app is bundled, and returns the bundle's path. */
export async function bundle(entry: string, platform: 'android' | 'web'): Promise<string> {
  const output = join(ROOT, 'dist', 'bench', platform, parse(entry).name, 'bundle.js');
  const options = ['--platform', platform, '--entry-file', entry, '--bundle-output', output];
  const release = ['--dev', 'false', ...(platform === 'android' ? ['--bytecode'] : [])];
  await run('expo', ['export:embed', ...options, ...release], { env: expoEnvironment() });
  return output;
}

/** Returns a folder with the app's own page, in which the entry runs in place of the app. */
export async function buildPage(entry: string): Promise<string> {
  const folder = dirname(await bundle(entry, 'web'));
  const page = await readFile(join(await build('web'), 'index.html'), 'utf8');
  await writeFile(
    join(folder, 'index.html'),
    page.replace(/(?<=<script src=")[^"]+/, '/bundle.js'),
  );
  return folder;
}
