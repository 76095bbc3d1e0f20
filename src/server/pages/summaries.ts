import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { amount, anyRecord, byKey, listOf, type Shape, shapeOf, text } from '../shape';
import { getPage } from './client';

/** Reports on the salesperson's sales, payments and stock. */

export interface SummaryPage {
  readonly path: string;
  /** Selects one of the page's other reports. */
  readonly part?: 'payment' | 'stockbalance';
  /** The data for the receipt printer. For PDFs the page returns HTML in Base64. */
  readonly printed?: Shape<unknown>;
}

const soldDocument = shapeOf({ doc_id: text, doc_items: listOf(anyRecord) });
const soldItem = shapeOf({ product_code: text, sub_total: amount });

export const salesByType = listOf(shapeOf({ doc_type: text, doc_details: listOf(soldDocument) }));
export const itemsByType = byKey(listOf(soldItem));
export const stockRows = listOf(anyRecord);

interface Summary {
  /** Missing if there is nothing to report. */
  readonly data?: unknown;
  readonly total?: unknown;
}

/** Returns `null` if the request fails. */
export const loadSummary = async (
  { path, part, printed }: SummaryPage,
  date_from: string,
  date_to: string,
  print_type: string,
  warehouses = '',
): Promise<Summary | null> => {
  const query = {
    client: activeCompany(),
    salesperson_id: activeSalesperson(),
    date_from,
    date_to,
    print_type,
    payment: Number(part === 'payment'),
    stockbalance: Number(part === 'stockbalance'),
    wh_code: warehouses || undefined,
  };
  const answer = await getPage<Summary>(path, query, (reply) => {
    const summary: Summary = anyRecord(reply || {});
    return summary.data && printed && print_type !== 'pdf'
      ? { ...summary, data: printed(summary.data) }
      : summary;
  });
  return answer.ok ? answer.reply : null;
};
