import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** The floors of the sources, from the lowest. A file belongs to the first one that matches its path. */
const FLOORS = [
  /^src\/(settings|settingsSchema|log|platform\/.*|utils\/.*)$/,
  /^src\/(api\/client|routing)\//,
  /^src\/(state\/framework\/(store\/.*|router|toasts)|theme\/.*)$/,
  /^src\/state\/framework\/loading\//,
  /^src\/state\/framework\/form\//,
  /^src\/state\/framework\//,
  /^src\/(state\/(?!store$|registry$|persistedRecords$)|api\/)/,
  /^src\/components\//,
  /^src\/containers\//,
  /^src\/navigation\//,
  /^(index|src\/App(Root)?|src\/state\/(store|registry|persistedRecords))$/,
  // The app never imports these, so they lie above all of it.
  /^(sandbox|test)\//,
];

const root = join(__dirname, '..');
const withoutEnding = (path: string) => path.replace(/(\.web)?\.tsx?$/, '');
const floorOf = (path: string) => FLOORS.findIndex((floor) => floor.test(withoutEnding(path)));

/** The folder of src/ that a file lies in, such as "state". */
const partOf = (path: string) => path.split('/')[1];

const files = [
  'index.ts',
  ...readdirSync(join(root, 'src'), { recursive: true }).map((file) => `src/${String(file)}`),
].filter((file) => /\.tsx?$/.test(file) && !/\.test\.|__mocks__/.test(file));

const IMPORT = /(?:from|import|(?:require|import)\()\s*'([.#][^']+)'/g;

/** The path that an import's name leads to, from the project's root. */
const pathOf = (file: string, name: string) =>
  name.startsWith('#')
    ? name.replace(/^#\//, 'src/').replace('#', '')
    : relative(root, join(root, dirname(file), name));

/** Every import between the files: its name as written, and the path that it leads to. */
const imports = files.flatMap((file) =>
  [...readFileSync(join(root, file), 'utf8').matchAll(IMPORT)].map(([, name = '']) => ({
    file,
    name,
    target: pathOf(file, name),
  })),
);

it('every file belongs to a floor', () => {
  expect(files.filter((file) => floorOf(file) < 0)).toEqual([]);
});

it('nothing imports from a floor above its own', () => {
  const wrong = imports.filter(({ file, target }) => floorOf(target) > floorOf(file));
  expect(imports.length).toBeGreaterThan(1000);
  expect(wrong).toEqual([]);
});

it('an import climbs one folder at most, and writes "#/" to leave its part of the sources', () => {
  const wrong = imports.filter(
    ({ file, name, target }) =>
      target.startsWith('src/') &&
      (name.startsWith('../../') || (name.startsWith('../') && partOf(file) !== partOf(target))),
  );
  expect(wrong).toEqual([]);
});

/** The app's features. Their screens, requests, sandbox routes and scenarios start with these words. Add a new one here. */
const FEATURES =
  /^(app|signIn|home|portfolio|market|analytics|qualification|autoinvest|funds|rewards|profile|support|showcase)([A-Z]|\.|$)/;

it.each(['src/containers', 'src/api', 'sandbox/routes', 'e2e'])(
  'files of %s are named after their feature',
  (folder) => {
    const names = readdirSync(join(root, folder));
    const shared = /^(client|index\.ts)$/;
    const isScenario = (name: string) => folder !== 'e2e' || name.includes('.e2e.');
    expect(
      names.filter((name) => isScenario(name) && !shared.test(name) && !FEATURES.test(name)),
    ).toEqual([]);
  },
);
