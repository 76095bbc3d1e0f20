const { basename, join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { writeOwnIcons } = require('./tools/iconNames');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('wasm');
config.transformer.minifierPath = require.resolve('./tools/minify');

// Runs modules on first use, because half of the first screen's imports aren't needed to draw it.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The development server reads these files even if it is told not to.
if (process.env.EXPO_NO_DOTENV) {
  config.resolver.blockList = [config.resolver.blockList ?? []].flat().concat(/\/\.env[^/]*$/);
}

// Settings are compiled into the code, so builds with other settings must not share the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
// Pages for web views are built with absolute paths, so clones must not share the cache either.
config.cacheVersion = JSON.stringify([__dirname, ...settings.sort()]);

// Parts of the SQLite build for workers. The app runs SQLite on the page.
const UNUSED = ['sqlite3-worker1.mjs', 'sqlite3-worker1-promiser.mjs', 'sqlite3-opfs-async-proxy.js'];

// Legacy gestures and an SVG parser that the packages include.
const UNUSED_IN_BROWSER = [
  /gesture-handler\/lib\/module\/web_hammer\//,
  /gesture-handler\/lib\/module\/components\/(Drawer|GestureB|GestureC|Pressable|Swipeable|Text|touchables)/,
  /react-native-svg\/lib\/module\/(xml|lib\/extract\/extractTransform)\.js$/,
];

// In browsers, the few functions that the app uses of these packages are replaced by native animations.
const MOTION = { 'react-native-reanimated': 'reanimated.ts', 'react-native-worklets': 'worklets.ts' };
const inBrowser = (file) => `${__dirname}/src/platform/browserMotion/${file}`;
/** Loads the package `scheduler` for React. */
const SCHEDULER = `${__dirname}/src/platform/browserTasks/scheduler.ts`;

// The full icon lists are large. The app only loads them for icons that the office names.
const ownIcons = writeOwnIcons();

config.resolver.resolveRequest = (context, name, platform) => {
  const isOurs = !context.originModulePath.includes('/node_modules/');
  if (platform === 'web' && MOTION[name]) {
    // Other packages treat it as optional.
    return isOurs ? { type: 'sourceFile', filePath: inBrowser(MOTION[name]) } : { type: 'empty' };
  }
  if (platform === 'web' && !isOurs && name === 'scheduler') {
    return { type: 'sourceFile', filePath: SCHEDULER };
  }
  if (UNUSED.some((file) => name.endsWith(file))) return { type: 'empty' };
  const found = context.resolveRequest(context, name, platform);
  if (platform !== 'web' || isOurs) return found;
  if (name.includes('/glyphmaps/')) return { type: 'sourceFile', filePath: join(ownIcons, basename(name)) };
  return UNUSED_IN_BROWSER.some((part) => part.test(found.filePath)) ? { type: 'empty' } : found;
};

module.exports = config;
