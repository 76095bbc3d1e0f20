import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';

/**
 * The folders of `src`, from the bottom up. A file can import from its own folder and from lower floors, but
 * not from other folders on the same floor.
 */
const FLOORS = [
  ['platform'],
  ['foundation'],
  ['storage'],
  ['server'],
  ['documents'],
  ['widgets'],
  ['navigation'],
  ['outbox'],
  ['startup', 'fieldwork', 'output', 'products'],
  ['photos', 'stock', 'settings'],
  ['dashboards'],
  ['collections'],
  ['customers'],
  ['cart'],
  ['catalogue', 'visits', 'selforder'],
  ['app'],
  ['gallery', 'api'],
];

const floorOf = (folder: string): number => FLOORS.findIndex((folders) => folders.includes(folder));

/** The folder of `src` that an import refers to, or `undefined` for packages and files directly in `src`. */
const folderOf = (importer: string, specifier: string): string | undefined => {
  if (!/^(@\/|\.)/.test(specifier)) return;
  const path = specifier.startsWith('@/') ? specifier.slice(2) : join(dirname(importer), specifier);
  return path.includes(sep) ? path.split(sep)[0] : undefined;
};

const IMPORT = /\b(?:from|import|import\()\s*['"]([^'"]+)['"]/g;

const wrongImports = (file: string): string[] => {
  const folder = file.split(sep)[0] ?? '';
  if (floorOf(folder) < 0) return [`src/${file}: tools/floors.ts gives ${folder} no floor`];
  return [...readFileSync(join('src', file), 'utf8').matchAll(IMPORT)].flatMap(([, specifier = '']) => {
    const target = folderOf(file, specifier);
    return !target || target === folder || floorOf(target) < floorOf(folder)
      ? []
      : [`src/${file}: ${specifier} doesn't lie below ${folder}`];
  });
};

const wrong = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file) && file.includes(sep))
  .flatMap(wrongImports);

if (wrong.length) {
  console.error(wrong.join('\n'));
  process.exitCode = 1;
}
