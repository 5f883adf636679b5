import { readFile, writeFile } from 'node:fs/promises';
import { dirname, join, parse } from 'node:path';

import { build, expoEnvironment } from '../../scripts/build';
import { ROOT, run } from '../../scripts/processes';

/** What a release is bundled to. Android phones get bytecode, and "android-script" is the script that it is made of. */
type Target = 'android' | 'android-script' | 'web';

const TARGET_OPTIONS: Record<Target, string[]> = {
  android: ['--platform', 'android', '--bytecode'],
  // The names of functions are kept for the stack of an error.
  'android-script': ['--platform', 'android', '--minify', 'false'],
  web: ['--platform', 'web'],
};

/** Bundles any entry of this project as a release of the app is bundled, and returns the bundle's path. */
export async function bundle(entry: string, target: Target): Promise<string> {
  const output = join(ROOT, 'dist', 'bench', target, parse(entry).name, 'bundle.js');
  const outputs = ['--bundle-output', output, '--assets-dest', dirname(output)];
  const options = ['--dev', 'false', '--entry-file', entry, ...outputs];
  await run('expo', ['export:embed', ...options, ...TARGET_OPTIONS[target]], {
    env: expoEnvironment(),
  });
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
