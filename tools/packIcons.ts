import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import subsetFont from 'subset-font';

/** Fonts of the icons that the app itself names: whole families are ten times as large. */

const PACKAGE = 'node_modules/@expo/vector-icons/build';
const VENDOR = `${PACKAGE}/vendor/react-native-vector-icons`;
/** Written by `iconNames.js` at the beginning of a build. */
const OWN_ICONS = '.cache/icons';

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
  mkdirSync(join(build, 'assets/icons'), { recursive: true });
  const faces = readdirSync(join(build, 'assets', VENDOR, 'Fonts')).map(async (file) => {
    const whole = `assets/${VENDOR}/Fonts/${file}`;
    const set = basename(file).split('.')[0] ?? '';
    const own: Record<string, number> = JSON.parse(readFileSync(`${OWN_ICONS}/${set}.json`, 'utf8'));
    const codes = Object.values(own);
    const letters = String.fromCodePoint(...codes);
    const font = await subsetFont(readFileSync(join(build, whole)), letters, { targetFormat: 'woff2' });
    const packed = `assets/icons/${set}.${createHash('md5').update(font).digest('hex')}.woff2`;
    writeFileSync(join(build, packed), font);
    const family = `font-family:"${familyOf(set)}"`;
    const range = codes.map((code) => `U+${code.toString(16)}`).join();
    return `@font-face{${family};src:url("/${whole}")}@font-face{${family};src:url("/${packed}");unicode-range:${range}}`;
  });
  // The font loader looks here for what is there already.
  return `<style id="expo-generated-fonts">${(await Promise.all(faces)).join('')}</style>`;
};
