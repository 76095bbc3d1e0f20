import { presentCustomerCode, presentProductCode } from '@/storage/access/formerCodes';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Lines from an open form can have former codes. The back office only knows its present ones. */

export const presentCustomer = (
  db: CompanyStore,
  given: string,
): Partial<Row<'customer_table'>> & { readonly cust_code: string } => {
  const cust_code = presentCustomerCode(db, given);
  return db.get('customer_table', cust_code) ?? { cust_code };
};

export const withPresentProducts = <Line extends object>(db: CompanyStore, lines: readonly Line[]): Line[] =>
  lines.map((line) =>
    'product_code' in line && typeof line.product_code === 'string'
      ? { ...line, product_code: presentProductCode(db, line.product_code) }
      : line,
  );
