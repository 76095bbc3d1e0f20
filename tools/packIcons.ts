import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import subsetFont from 'subset-font';

/** Fonts of the icons that the app itself names: whole families are ten times as large. */

const PACKAGE = 'node_modules/@expo/vector-icons/build';
const VENDOR = `${PACKAGE}/vendor/react-native-vector-icons`;

/** Every word that stands in quotes somewhere in the code: a few too many, but none is missed. */
const quotedWords = (): Set<string> => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) =>
    /\.tsx?$/.test(name),
  );
  const found = files.flatMap((name) =>
    readFileSync(join('src', name), 'utf8').match(/(?<=['"])[\w-]+(?=['"])/g),
  );
  return new Set(found.filter((word) => word !== null));
};

/** The name by which styles call the font. */
const familyOf = (set: string): string => {
  const [, family] =
    /createIconSet\(glyphMap, '([^']+)'/.exec(readFileSync(`${PACKAGE}/${set}.js`, 'utf8')) ?? [];
  if (!family) throw new Error(`No font family in ${set}`);
  return family;
};

/**
 * Adds them to a web build, and answers the styles for its page: the browser fetches a whole family only when
 * an icon shows that is not in the small font, such as one that the office names.
 */
export const packIcons = async (build: string): Promise<string> => {
  const words = quotedWords();
  mkdirSync(join(build, 'assets/icons'), { recursive: true });
  const faces = readdirSync(join(build, 'assets', VENDOR, 'Fonts')).map(async (file) => {
    const whole = `assets/${VENDOR}/Fonts/${file}`;
    const set = basename(file).split('.')[0] ?? '';
    const glyphs: Record<string, number> = JSON.parse(
      readFileSync(`${VENDOR}/glyphmaps/${set}.json`, 'utf8'),
    );
    const codes = Object.entries(glyphs).flatMap(([name, code]) => (words.has(name) ? [code] : []));
    const letters = String.fromCodePoint(...codes);
    const font = await subsetFont(readFileSync(join(build, whole)), letters, { targetFormat: 'woff2' });
    const own = `assets/icons/${set}.${createHash('md5').update(font).digest('hex')}.woff2`;
    writeFileSync(join(build, own), font);
    const family = `font-family:"${familyOf(set)}"`;
    const range = codes.map((code) => `U+${code.toString(16)}`).join();
    return `@font-face{${family};src:url("/${whole}")}@font-face{${family};src:url("/${own}");unicode-range:${range}}`;
  });
  // The font loader looks here for what is there already.
  return `<style id="expo-generated-fonts">${(await Promise.all(faces)).join('')}</style>`;
};
