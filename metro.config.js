const { basename, join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { writeOwnIcons } = require('./tools/iconNames');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('wasm');
config.transformer.minifierPath = require.resolve('./tools/minify');

// Runs a module when it is first used: half of what the first screen imports isn't needed to draw it.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The settings are written into the code: what was built with others must not be taken from the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
// Pages for a web view are built by their place on this disk: another clone's are not ours.
config.cacheVersion = JSON.stringify([__dirname, ...settings.sort()]);

// Parts of the SQLite build that run in workers; the app runs it on the page itself.
const UNUSED = ['sqlite3-worker1.mjs', 'sqlite3-worker1-promiser.mjs', 'sqlite3-opfs-async-proxy.js'];

// Former kinds of gestures and a reader of drawings, which their packages bring along.
const UNUSED_IN_BROWSER = [
  /gesture-handler\/lib\/module\/web_hammer\//,
  /gesture-handler\/lib\/module\/components\/(Drawer|GestureB|GestureC|Pressable|Swipeable|Text|touchables)/,
  /react-native-svg\/lib\/module\/(xml|lib\/extract\/extractTransform)\.js$/,
];

// Browsers move things by themselves: what the app uses of these packages is a few lines there.
const MOTION = { 'react-native-reanimated': 'reanimated.ts', 'react-native-worklets': 'worklets.ts' };
const inBrowser = (file) => `${__dirname}/src/platform/browserMotion/${file}`;

// The lists of all icons are long: the app asks for them when the office names an icon that it doesn't know.
const ownIcons = writeOwnIcons();

config.resolver.resolveRequest = (context, name, platform) => {
  const isOurs = !context.originModulePath.includes('/node_modules/');
  if (platform === 'web' && MOTION[name]) {
    // Other packages ask whether it is there, and do without.
    return isOurs ? { type: 'sourceFile', filePath: inBrowser(MOTION[name]) } : { type: 'empty' };
  }
  if (UNUSED.some((file) => name.endsWith(file))) return { type: 'empty' };
  const found = context.resolveRequest(context, name, platform);
  if (platform !== 'web' || isOurs) return found;
  if (name.includes('/glyphmaps/')) return { type: 'sourceFile', filePath: join(ownIcons, basename(name)) };
  return UNUSED_IN_BROWSER.some((part) => part.test(found.filePath)) ? { type: 'empty' } : found;
};

module.exports = config;
