import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const root = join(__dirname, '..');
const GUIDES = [
  'README.md',
  'bench/README.md',
  ...readdirSync(join(root, 'docs'))
    .filter((name) => name.endsWith('.md'))
    .map((name) => `docs/${name}`),
];

/** What isn't part of the sources: packages, what commands make, and what a developer adds. */
const OTHERS = /^(node_modules|dist|android|ios|\.git|\.env.*|google-services\.json)$/;

/** All files and folders of the project, as "/src/api/" or "/src/log.ts". */
const paths = readdirSync(root, { withFileTypes: true })
  .filter(({ name }) => !OTHERS.test(name))
  .flatMap((entry) => {
    const inside = entry.isDirectory()
      ? readdirSync(join(root, entry.name), { recursive: true, withFileTypes: true })
      : [];
    return [entry, ...inside].map(
      (one) =>
        `${join(one.parentPath, one.name).slice(root.length)}${one.isDirectory() ? '/' : ''}`,
    );
  });

const NAME = /[`("]((?:[\w#.*<>-]+\/)*[\w.*<>-]+(?:\.(?:tsx?|mjs|md|json|png)|\/))[`)"]/g;

/** Finds the files and folders that a guide names, be it with their whole path or not. */
const namesIn = (guide: string) =>
  [...readFileSync(join(root, guide), 'utf8').matchAll(NAME)]
    .map(([, name = '']) => name)
    .filter((name) => !OTHERS.test(name.split('/')[0]!));

const exists = (name: string) => {
  // "<feature>", "*" and the X of "X.web.ts" stand for any name.
  const pattern = name.replaceAll('.', '\\.').replaceAll(/<\w+>|\*|^X\b/g, '[^/]+');
  const isThere = new RegExp(`/${pattern}$`);
  return paths.some((path) => isThere.test(path));
};

it.each(GUIDES)('%s names no file or folder that is gone', (guide) => {
  expect(namesIn(guide).filter((name) => !exists(name))).toEqual([]);
});
