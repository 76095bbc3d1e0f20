const minify = require('metro-minify-terser');

/**
 * Shortens names in the same order in all modules, since repeated text compresses well. By default, the
 * minifier reorders the letters for each module and avoids the names of the enclosing function.
 */
const LETTERS = 'etnrisoaclupdhmfgvbyxwkqjzETNRISOACLUPDHMFGVBYXWKQJZ_$';

/** Returns "e", "t" … "$", "ee", "te" … */
const get = (place) => {
  const rest = Math.floor(place / LETTERS.length);
  return LETTERS[place % LETTERS.length] + (rest ? get(rest - 1) : '');
};

/** The first module of each large file that is loaded at every start. */
const FIRST_MODULES = [
  'index.ts',
  'src/app/frame/areas.tsx',
  'node_modules/@sqlite.org/sqlite-wasm/dist/index.mjs',
];

/**
 * At the top of a file, this makes browsers compile its functions together in the background and cache the
 * result. Otherwise they compile thousands of them one by one at every start, while the user waits.
 */
const COMPILE_AT_ONCE = '//# allFunctionsCalledOnLoad\n';

module.exports = async ({ config, ...module }) => {
  const { code, map } = await minify({
    ...module,
    reserved: [],
    config: { ...config, mangle: { ...config.mangle, nth_identifier: { get } } },
  });
  if (!FIRST_MODULES.includes(module.filename)) return { code, map };
  return { code: COMPILE_AT_ONCE + code, map: map && { ...map, mappings: `;${map.mappings}` } };
};
