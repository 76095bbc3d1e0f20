import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The latest purchases of customers. The back office sends the lines of their latest documents. */

type Line = Row<'cust_doc_template'>;

export interface LastDocument {
  readonly id: string;
  readonly date: Date | null;
  readonly lines: readonly Line[];
}

/** Newest first. */
export const lastDocuments = (db: CompanyStore, cust_code: string): readonly LastDocument[] => {
  const lines = db.from('cust_doc_template').where({ cust_code }).sort('date', 'down').all();
  return [...new Set(lines.map(({ doc_id }) => doc_id))].map((id) => {
    const own = lines.filter(({ doc_id }) => doc_id === id);
    return { id, date: own.at(-1)?.date ?? null, lines: own };
  });
};

/**
 * Some back offices send single items with a shared id that contains "*" instead of documents. Each line then
 * has its own date.
 */
export const holdsSingleGoods = (documents: readonly LastDocument[]): boolean =>
  documents.at(-1)?.id.includes('*') ?? false;

/** Such as "(10%+5%)". If the first discount is empty, the others are ignored. */
export const discountsText = ({
  discount_1,
  discount_2,
  discount_3,
}: Pick<Line, 'discount_1' | 'discount_2' | 'discount_3'>): string => {
  if (!discount_1) return '';
  const discounts = [discount_1, discount_2 || 0, discount_3 || 0];
  const last = discounts.findLastIndex((discount) => discount !== 0);
  return `(${discounts
    .slice(0, last + 1)
    .map((discount) => `${discount}%`)
    .join('+')})`;
};
