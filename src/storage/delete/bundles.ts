import type { Query } from '../engine/Query';
import type { Tables } from '../schema/tables';

/** Deletes bundles with their segments and products. Must run within a write. */
export const deleteBundles = (bundles: Query<Tables, 'bundle_event_cart'>): number => {
  const segments = bundles.linked('dtl');
  segments.linked('subdtl').delete();
  segments.delete();
  return bundles.delete();
};
