const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('wasm');

// Parts of the SQLite build that run in workers; the app runs it on the page itself.
const UNUSED = ['sqlite3-worker1.mjs', 'sqlite3-opfs-async-proxy.js'];

config.resolver.resolveRequest = (context, name, platform) => {
  if (UNUSED.some((file) => name.endsWith(file))) return { type: 'empty' };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
