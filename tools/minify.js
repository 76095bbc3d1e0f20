const minify = require('metro-minify-terser');

/**
 * Names are shortened in the same order in all modules: what reads alike everywhere compresses well. By itself
 * the minifier orders the letters anew for each module, and spares the names of the function around it.
 */
const LETTERS = 'etnrisoaclupdhmfgvbyxwkqjzETNRISOACLUPDHMFGVBYXWKQJZ_$';

/** "e", "t" … "$", "ee", "te" … */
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
