import type { CompanyStore, Row } from '@/storage/schema/tables';

/** What customers bought last: the office sends the lines of their latest documents. */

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

/** Some offices send single goods under one mark in place of documents: then each line has its own date. */
export const holdsSingleGoods = (documents: readonly LastDocument[]): boolean =>
  documents.at(-1)?.id.includes('*') ?? false;

/** "(10%+5%)"; those after an empty first one don't count. */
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
