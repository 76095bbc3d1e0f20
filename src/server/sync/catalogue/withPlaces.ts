import { get_device_file_path } from '@/foundation/helper/paths';
import { asText, type ServerRecord } from '@/storage/access/toRow';

/** Replaces picture addresses by their paths on the device, and collects the addresses. */
export const withPlaces = (
  pictures: Set<string>,
  record: ServerRecord,
  ...fields: readonly string[]
): ServerRecord => {
  const places: Record<string, string> = {};
  for (const field of fields) {
    const address = asText(record[field]);
    if (address) pictures.add(address);
    places[field] = get_device_file_path(address);
  }
  return { ...record, ...places };
};
