import * as colours from './colours';
import * as endpoints from './endpoints';
import * as events from './events';
import * as keys from './keys';
import * as labels from './labels';
import * as lists from './lists';
import * as tables from './tables';
import * as templates from './templates';
import * as values from './values';

/** The whole vocabulary under one name, for screens; other modules import the file they need. */
export const Constants = Object.freeze({
  ...colours,
  ...endpoints,
  ...events,
  ...values,
  ...keys,
  ...labels,
  ...lists,
  ...tables,
  ...templates,
});
