import { get_device_file_path } from '@/foundation/helper/paths';
import type { CompanyStore } from '../../schema/tables';
import { asText, type ServerRecord } from '../toRow';

/** Replaces web addresses with the paths of stored pictures, which are also shown offline. */
export const withStoredPictures = (db: CompanyStore, categories: readonly ServerRecord[]): ServerRecord[] => {
  const stored = db.from('category_table').pick('category_image_url');
  const own = new Set(stored.map(({ category_image_url }) => category_image_url));
  return categories.map((category) => {
    const place = get_device_file_path(asText(category.category_image_url));
    return own.has(place) ? { ...category, category_image_url: place } : category;
  });
};
