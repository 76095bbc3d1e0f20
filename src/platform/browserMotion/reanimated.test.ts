/*
 * Collects the names that the sources import from each replaced package and expects its
 * replacement to export them all.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

/**
 * Type imports are left out, since they don't exist at run time.
 */
const importsOf = (code: string, name: string): string[] =>
  [...code.matchAll(new RegExp(`import ([^;]*) from '${name}'`, 'g'))].flatMap(([, names = '']) =>
    (/\{([^}]*)\}/.exec(names)?.[1] ?? '')
      .split(',')
      .map((one) => one.trim())
      .filter((one) => one !== '' && !one.startsWith('type ')),
  );

// The compiler checks the code against the real packages, not against these replacements.
it.each([
  ['react-native-reanimated', 'reanimated.ts'],
  ['react-native-worklets', 'worklets.ts'],
])('the browser version of %s exports everything that the app uses', (name, file) => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((one) =>
    /\.tsx?$/.test(one),
  );
  const used = new Set(files.flatMap((one) => importsOf(readFileSync(`src/${one}`, 'utf8'), name)));
  const own = readFileSync(`${import.meta.dirname}/${file}`, 'utf8');
  // Without this, a pattern that matches nothing would let the test pass.
  expect(used.size).toBeGreaterThan(0);
  // Only the form `export const name` followed by a space counts.
  expect([...used].filter((one) => !own.includes(`export const ${one} `))).toEqual([]);
});
