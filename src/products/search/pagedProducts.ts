import { among } from '@/storage/engine/conditions';
import type { Query } from '@/storage/engine/Query';
import type { CompanyStore, Product, Tables } from '@/storage/schema/tables';

/** Search results of any size, read page by page. */
export type Paged<Row> = (count: number, skip: number) => Row[];
export type PagedProducts = Paged<Product>;

export type Products = Query<Tables, 'product_table'>;

export const nothing = (): never[] => [];

export const foundBy =
  (query: Products): PagedProducts =>
  (count, skip) =>
    query.limit(count, skip).all();

/** Returns the products with these codes, in the same order. */
export const foundCodes =
  (db: CompanyStore, codes: readonly string[]): PagedProducts =>
  (count, skip) => {
    const part = codes.slice(skip, skip + count);
    const rows = db.from('product_table').where(among('product_code', part)).all();
    const byCode = new Map(rows.map((row) => [row.product_code, row]));
    return part.flatMap((code) => byCode.get(code) ?? []);
  };
