import { plainCopy } from '@/foundation/helper/records';
import { any, holds } from '../engine/conditions';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** Lists of products that a stock take or transfer starts with. */

type Template = Row<'stocktemplate'>;

/** Asks the server for its templates and stores them; answers the active ones, or nothing when it failed. */
type Download = (bySalesperson: boolean, custCode: string) => Promise<readonly Template[] | undefined>;

/** Lines of products carry the product's fields as well. */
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
 * Answers what is stored for the salesperson, the customer or both. The server is asked in the same
 * call; `onDownload` is given what it sends, unless that fails.
 */
export const v3db_getStockTemplate = (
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
