import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { recordsOf } from '@/storage/access/toRow';

/** The reports of the dashboard: those of every company, then those that the office has configured. */

type Format = 'bluetooth' | 'pdf';

export interface Report {
  readonly key: string;
  readonly title: string;
  readonly text: string;
  /** Whose dates count: the stock is asked for by those of the items, and shows none. */
  readonly dates: string;
  readonly hidesDates?: boolean;
  /** Which choice of warehouses counts. The office takes none for the others. */
  readonly warehouses?: 'sales' | 'items';
  readonly formats: readonly Format[];
  /** Of one that the office has configured: where it is asked for. */
  readonly path?: string;
}

const ownReports = (texts: Texts): readonly (Report & { readonly isHidden: boolean })[] => {
  const printed: readonly Format[] = isOn(flags.app_bt_printer) ? ['bluetooth'] : [];
  return [
    {
      key: 'sales',
      title: texts.sales_summary,
      text: texts.sales_summary_desc,
      dates: 'sales',
      warehouses: 'sales',
      formats: [...printed, 'pdf'],
      isHidden: isOn(flags.app_profile_hide_sales_summary),
    },
    {
      key: 'items',
      title: texts.item_summary,
      text: texts.item_summary_desc,
      dates: 'items',
      warehouses: 'items',
      formats: [...printed, 'pdf'],
      isHidden: isOn(flags.app_profile_hide_item_summary),
    },
    {
      key: 'stockbalance',
      title: texts.stock_balance,
      text: texts.stock_balance_msg,
      dates: 'items',
      hidesDates: true,
      warehouses: 'items',
      formats: printed,
      isHidden: !isOn(flags.app_stock_balance),
    },
    {
      key: 'payment',
      title: texts.receipt_summary,
      text: texts.receipt_summary_desc,
      dates: 'payment',
      formats: ['pdf'],
      isHidden: isOn(flags.app_profile_hide_pm_summary),
    },
  ];
};

const isYes = (value: unknown): boolean => String(value) === '1';

const configuredReports = (): readonly Report[] =>
  recordsOf(flags.app_bt_print_udf).map((report) => ({
    key: `udf:${report.code}`,
    title: String(report.header ?? ''),
    text: String(report.body ?? ''),
    dates: `udf:${report.code}`,
    hidesDates: isYes(report.hide_date),
    formats: [
      ...(isYes(report.bt_print) ? ['bluetooth' as const] : []),
      ...(isYes(report.pdf_view) ? ['pdf' as const] : []),
    ],
    path: String(report.api_path ?? ''),
  }));

export const shownReports = (texts: Texts): readonly Report[] => [
  ...ownReports(texts).filter(({ isHidden }) => !isHidden),
  ...configuredReports(),
];
