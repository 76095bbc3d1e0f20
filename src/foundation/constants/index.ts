import * as colours from './colours';
import * as endpoints from './endpoints';
import * as events from './events';
import * as flags from './flags';
import * as keys from './keys';
import * as labels from './labels';
import * as lists from './lists';
import * as tables from './tables';
import * as templates from './templates';

/** The whole vocabulary under one name, for screens; other modules import the file they need. */
export const Constants = Object.freeze({
  ...colours,
  ...endpoints,
  ...events,
  ...flags,
  ...keys,
  ...labels,
  ...lists,
  ...tables,
  ...templates,
});
