import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { OrderCartObj } from '../records';
import { partsOf } from './lineParts';

/** Lines of documents that are being entered. */

/** Writes lines with their children and attributes. */
export const putCartLines = (db: CompanyStore, doc_type: string, lines: readonly OrderCartObj[]): void =>
  db.write(() => {
    const rows = lines.map((line) => ({ ...line, ...partsOf(line, line.cart_id), doc_type }));
    const renewed = rows.filter((row) => row.children).map((row) => row.cart_id);
    db.from('order_cart_table').where(among('cart_id', renewed)).linked('children').delete();
    db.upsert('order_cart_table', rows);
  });
