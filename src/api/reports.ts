import { OWN_REPORTS } from '@/dashboards/reports/reports';
import { wv_SalesSummaryItem } from '@/foundation/constants/endpoints';
import { loadSummary } from '@/server/pages/summaries';

/** Summary for the dashboard report with this key. Unknown keys return the item summary. */
export const getSummaryByType = (
  type: string,
  date_from: string,
  date_to: string,
  print_type: string,
  warehouses = '',
): ReturnType<typeof loadSummary> => {
  const page = OWN_REPORTS.find(({ key }) => key === type)?.page ?? { path: wv_SalesSummaryItem };
  return loadSummary(page, date_from, date_to, print_type, warehouses);
};
