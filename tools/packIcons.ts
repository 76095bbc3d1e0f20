import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import subsetFont from 'subset-font';

/** Fonts with only the icons that the app itself uses. The full fonts are ten times as large. */

const PACKAGE = 'node_modules/@expo/vector-icons/build';
const VENDOR = `${PACKAGE}/vendor/react-native-vector-icons`;
/** Written by `iconNames.js` at the start of a build. */
const OWN_ICONS = '.cache/icons';

/** Firefox takes the line height from the font for spaces, so that must be the small one. */
const NO_SPACE = 'U+21-10FFFF';

/** The font family used in styles. */
const familyOf = (set: string): string => {
  const [, family] =
    /createIconSet\(glyphMap, '([^']+)'/.exec(readFileSync(`${PACKAGE}/${set}.js`, 'utf8')) ?? [];
  if (!family) throw new Error(`No font family in ${set}`);
  return family;
};

/**
 * Adds the small fonts to a web build and returns the styles for its page. The browser only downloads a full
 * font for icons missing from the small one, such as those that the office names.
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
    return `@font-face{${family};src:url("/${whole}");unicode-range:${NO_SPACE}}@font-face{${family};src:url("/${packed}");unicode-range:U+20,${range}}`;
  });
  // The font loader finds existing fonts by this id.
  return `<style id="expo-generated-fonts">${(await Promise.all(faces)).join('')}</style>`;
};
