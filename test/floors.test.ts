import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** From the ground up. A file imports from its own floor and those below; the first match counts. */
const FLOORS = [
  /^src\/(settings|settingsSchema|log|platform\/.*|utils\/.*)$/,
  /^src\/api\/client\//,
  /^src\/(state\/framework|theme)\//,
  /^src\/(state\/(?!store$|registry$|persistedRecords$)|api\/)/,
  /^src\/components\//,
  /^src\/containers\//,
  /^src\/navigation\//,
  /^(index|src\/App(Root)?|src\/state\/(store|registry|persistedRecords))$/,
];

/** Small modules that hold a reference for what lies below them, and may be used from every floor. */
const DOORS = /^src\/(navigation\/navigate|api\/client\/token)$/;

const root = join(__dirname, '..');
const floorOf = (path: string) => FLOORS.findIndex((floor) => floor.test(path));
const bare = (path: string) => path.replace(/(\.web)?\.tsx?$/, '');

const files = [
  'index.ts',
  ...readdirSync(join(root, 'src'), { recursive: true }).map((file) => `src/${String(file)}`),
].filter((file) => /\.tsx?$/.test(file) && !/\.test\.|__mocks__/.test(file));

const imports = files.flatMap((file) =>
  [
    ...readFileSync(join(root, file), 'utf8').matchAll(/(?:from|import|require\()\s*'(\.[^']+)'/g),
  ].map(([, target = '']) => ({
    file,
    target: bare(relative(root, join(root, dirname(file), target))),
  })),
);

it('every file belongs to a floor', () => {
  expect(files.filter((file) => floorOf(bare(file)) < 0)).toEqual([]);
});

it('nothing imports from a floor above its own', () => {
  const wrong = imports.filter(
    ({ file, target }) => !DOORS.test(target) && floorOf(target) > floorOf(bare(file)),
  );
  expect(imports.length).toBeGreaterThan(50);
  expect(wrong).toEqual([]);
});
