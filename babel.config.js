module.exports = (api) => {
  api.cache(true);
  // The browser's SQLite build finds itself by import.meta.
  const options = { unstable_transformImportMeta: true, web: { reanimated: false, worklets: false } };
  return { presets: [['babel-preset-expo', options]] };
};
