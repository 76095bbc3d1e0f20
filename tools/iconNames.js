const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const ROOT = join(__dirname, '..');
const ALL = join(ROOT, 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps');
const OWN = join(ROOT, '.cache/icons');

/** Every quoted word in the code. This finds too many names, but misses none. */
const quotedWords = () => {
  const files = readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' });
  const found = files
    .filter((name) => /\.tsx?$/.test(name))
    .flatMap((name) => readFileSync(join(ROOT, 'src', name), 'utf8').match(/(?<=['"])[\w-]+(?=['"])/g));
  return new Set(found);
};

/**
 * Writes lists of the icons that the app itself uses and returns their folder. The full lists are twenty
 * times as long.
 */
const writeOwnIcons = () => {
  const words = quotedWords();
  mkdirSync(OWN, { recursive: true });
  for (const file of readdirSync(ALL)) {
    const all = Object.entries(JSON.parse(readFileSync(join(ALL, file), 'utf8')));
    const own = JSON.stringify(Object.fromEntries(all.filter(([name]) => words.has(name))));
    const target = join(OWN, file);
    // Only written if changed, because another build may be reading it.
    if (!existsSync(target) || readFileSync(target, 'utf8') !== own) writeFileSync(target, own);
  }
  return OWN;
};

module.exports = { writeOwnIcons };
