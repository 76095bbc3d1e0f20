import { giveWay } from '@/platform/giveWay';
import type { Product } from '@/storage/schema/tables';
import type { Products } from './pagedProducts';

const PART = 2000;

/** Processes a long query in parts, so that the app stays responsive. */
export const readInParts = async <Field extends keyof Product & string, Made>(
  query: Products,
  fields: readonly Field[],
  make: (row: Pick<Product, Field>) => Made,
): Promise<Made[]> => {
  const made: Made[] = [];
  for (const read of query.parts(PART, ...fields)) {
    for (const row of read()) made.push(make(row));
    await giveWay();
  }
  return made;
};
