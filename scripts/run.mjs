// Every npm script starts here. This file uses no packages, because it installs them if they are missing.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const ROOT = dirname(dirname(fileURLToPath(import.meta.url)));
const FILES = {
  start: 'scripts/start.ts',
  dev: 'scripts/dev.ts',
  test: 'scripts/test.ts',
  bench: 'bench/run.ts',
  screens: 'scripts/screens.ts',
  wander: 'scripts/wander.ts',
};

const readJson = (path) => JSON.parse(readFileSync(join(ROOT, path), 'utf8'));

function stop(sentence, code = 1) {
  process.stderr.write(`${sentence}\n`);
  process.exit(code);
}

function checkNode() {
  const needed = /\d+\.\d+/.exec(readJson('package.json').engines.node)[0];
  const [major, minor] = needed.split('.').map(Number);
  const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number);
  if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
    stop(`This needs Node ${needed} or newer, and this is Node ${process.versions.node}.`);
  }
}

/** Compares what npm noted down after its last install with what the lock file asks for. */
function packagesMatch() {
  let installed;
  try {
    installed = readJson('node_modules/.package-lock.json').packages;
  } catch {
    return false;
  }
  return Object.entries(readJson('package-lock.json').packages).every(([path, wanted]) => {
    const found = installed[path];
    // Optional packages are left out where they don't fit the machine.
    return path === '' || (found ? found.version === wanted.version : wanted.optional);
  });
}

function installPackages() {
  process.stdout.write('Installing packages …\n');
  const { status, error } = spawnSync('npm', ['ci', '--include=dev'], {
    cwd: ROOT,
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  if (error || status !== 0) {
    stop(`The packages could not be installed${error ? `: ${error.message}` : ''}.`, status || 1);
  }
}

checkNode();
const [command, ...args] = process.argv.slice(2);
if (!Object.hasOwn(FILES, command ?? '')) {
  stop(`Say which command to run: ${Object.keys(FILES).join(', ')}.`);
}
if (!packagesMatch()) {
  installPackages();
}

// The command runs in this very process, so that signals and exit codes need no passing on.
const file = join(ROOT, FILES[command]);
process.chdir(ROOT);
process.argv = [process.execPath, file, ...args];
await import('tsx');
await import(pathToFileURL(file).href);
