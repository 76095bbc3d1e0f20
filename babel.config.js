module.exports = (api) => {
  api.cache(true);
  // The SQLite build for browsers locates its files through `import.meta`.
  const options = { unstable_transformImportMeta: true, web: { reanimated: false, worklets: false } };
  return { presets: [['babel-preset-expo', options]] };
};
