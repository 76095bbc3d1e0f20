/*
 * Merges nine modules of constants into one flat object. If two modules export the same name, the
 * one spread later wins, so the order of the spreads matters. The freeze is shallow.
 */
import * as colours from '@/foundation/constants/colours';
import * as endpoints from '@/foundation/constants/endpoints';
import * as events from '@/foundation/constants/events';
import * as keys from '@/foundation/constants/keys';
import * as labels from '@/foundation/constants/labels';
import * as lists from '@/foundation/constants/lists';
import * as tables from '@/foundation/constants/tables';
import * as templates from '@/foundation/constants/templates';
import * as values from '@/foundation/constants/values';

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
