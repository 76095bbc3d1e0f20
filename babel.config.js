module.exports = (api) => {
  api.cache(true);
  // The browser's SQLite build finds itself by import.meta.
  return { presets: [['babel-preset-expo', { unstable_transformImportMeta: true }]] };
};
