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

module.exports = ({ config, ...module }) =>
  minify({
    ...module,
    reserved: [],
    config: { ...config, mangle: { ...config.mangle, nth_identifier: { get } } },
  });
