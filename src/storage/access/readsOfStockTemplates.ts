import { plainCopy } from '@/foundation/helper/records';
import { any, holds } from '../engine/conditions';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** Product lists that a stock take or transfer can start with. */

type Template = Row<'stocktemplate'>;

/** Downloads and stores the templates. Returns the active ones, or `undefined` on failure. */
type Download = (bySalesperson: boolean, custCode: string) => Promise<readonly Template[] | undefined>;

/** Adds the product's fields to product lines. */
const filled = (template: Template) => {
  const db = companyDB();
  const details = template.details.map((line) => {
    const product = line.dtl_type === 'ITEMS' ? db.get('product_table', line.dtl_code) : undefined;
    return { ...line, ...product };
  });
  return plainCopy({ ...template, details }, true);
};

type FilledTemplate = ReturnType<typeof filled>;

/**
 * Returns the stored templates for the salesperson, the customer or both, and downloads new ones at the same
 * time. `onDownload` receives them unless the download fails.
 */
export const readStockTemplates = (
  bySalesperson: boolean,
  custCode: string,
  onDownload: (templates: FilledTemplate[]) => void,
  download: Download,
): FilledTemplate[] => {
  const wanted = [
    ...(bySalesperson ? [holds('salesperson_id', String(activeSalesperson()))] : []),
    ...(custCode ? [holds('cust_code', custCode)] : []),
  ];
  download(bySalesperson, custCode).then((templates) => {
    if (templates) onDownload(templates.map(filled));
  });
  return companyDB()
    .from('stocktemplate')
    .where(any(...wanted))
    .all()
    .map(filled);
};
