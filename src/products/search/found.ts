import { among } from '@/storage/engine/conditions';
import type { Query } from '@/storage/engine/Query';
import type { CompanyStore, Product, Tables } from '@/storage/schema/tables';

/** What a search found, however much it is: the rows are read a part at a time. */
export type Paged<Row> = (count: number, skip: number) => Row[];
export type PagedProducts = Paged<Product>;

export type Products = Query<Tables, 'product_table'>;

export const nothing = (): never[] => [];

export const foundBy =
  (query: Products): PagedProducts =>
  (count, skip) =>
    query.limit(count, skip).all();

/** The products of these codes, in this order. */
export const foundCodes =
  (db: CompanyStore, codes: readonly string[]): PagedProducts =>
  (count, skip) => {
    const part = codes.slice(skip, skip + count);
    const rows = db.from('product_table').where(among('product_code', part)).all();
    const byCode = new Map(rows.map((row) => [row.product_code, row]));
    return part.flatMap((code) => byCode.get(code) ?? []);
  };
