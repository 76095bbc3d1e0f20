/*
 * Defines which reports the dashboard offers and brings two kinds into one shape. Standard reports
 * come from a fixed table and are filtered by company flags; configured ones are built from
 * records in a flag. Both become a Report with finished texts and a list of formats, and its
 * source tells produceReport how to fetch it. The lists are built anew on each call, so they
 * follow the current flags and language.
 */
import { wv_SalesSummaryDoc, wv_SalesSummaryItem } from '@/foundation/constants/endpoints';
import { flags, isOn } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import { itemsByType, type SummaryPage, salesByType, stockRows } from '@/server/pages/summaries';
import { recordsOf } from '@/storage/access/toRow';
import { type PrintReport, printItems, printSales, printStock } from './printReport';

/** The reports on the dashboard: the standard ones, then those that the office has configured. */

interface ReportCard {
  readonly key: string;
  /** Reports with the same key share the selected dates. */
  readonly dates: string;
  /**
   * Hides only the row on the card. The dates are still sent with the request.
   */
  readonly hidesDates?: boolean;
  /** Reports with the same key share the selected warehouses. Without it, none are sent. */
  readonly warehouses?: 'sales' | 'items';
}

interface OwnReport extends ReportCard {
  readonly title: TextKey;
  readonly text: TextKey;
  /**
   * A function, because the table is built once when the module loads while the flags may change
   * later.
   */
  readonly isShown: () => boolean;
  readonly page: SummaryPage;
  /** Without it, the report can't be printed. */
  readonly print?: PrintReport;
  readonly hasPdf: boolean;
}

/**
 * The order here is the order of the cards. The item and stock reports share both filter keys, so
 * a warehouse picked on one also applies to the other.
 */
export const OWN_REPORTS: readonly OwnReport[] = [
  {
    key: 'sales',
    title: 'sales_summary',
    text: 'sales_summary_desc',
    dates: 'sales',
    warehouses: 'sales',
    isShown: () => !isOn(flags.app_profile_hide_sales_summary),
    page: { path: wv_SalesSummaryDoc, printed: salesByType },
    print: printSales,
    hasPdf: true,
  },
  {
    key: 'items',
    title: 'item_summary',
    text: 'item_summary_desc',
    dates: 'items',
    warehouses: 'items',
    isShown: () => !isOn(flags.app_profile_hide_item_summary),
    page: { path: wv_SalesSummaryItem, printed: itemsByType },
    print: printItems,
    hasPdf: true,
  },
  {
    key: 'stockbalance',
    title: 'stock_balance',
    text: 'stock_balance_msg',
    dates: 'items',
    hidesDates: true,
    warehouses: 'items',
    // This flag shows the report, whereas the flags of the other three hide theirs.
    isShown: () => isOn(flags.app_stock_balance),
    page: { path: wv_SalesSummaryItem, part: 'stockbalance', printed: stockRows },
    print: printStock,
    hasPdf: false,
  },
  {
    key: 'payment',
    title: 'receipt_summary',
    text: 'receipt_summary_desc',
    dates: 'payment',
    isShown: () => !isOn(flags.app_profile_hide_pm_summary),
    page: { path: wv_SalesSummaryDoc, part: 'payment' },
    hasPdf: true,
  },
];

export type Format = 'bluetooth' | 'pdf';

export interface Report extends ReportCard {
  readonly title: string;
  readonly text: string;
  /**
   * The order is that of the buttons in the format question, with printing first.
   */
  readonly formats: readonly Format[];
  /** The page and printout of a standard report, or the path of a configured one. */
  readonly source: Pick<OwnReport, 'page' | 'print'> | string;
}

/**
 * Yields an empty list when neither is possible, and one entry when a single format is.
 */
const formatsOf = (canPrint: boolean, hasPdf: boolean): readonly Format[] => [
  ...(canPrint ? ['bluetooth' as const] : []),
  ...(hasPdf ? ['pdf' as const] : []),
];

/**
 * Printing needs both a print function and the company's printer flag, so the payment report
 * offers just the PDF. The title and text keys are replaced by the texts themselves.
 */
const ownReports = (texts: Texts): readonly Report[] =>
  OWN_REPORTS.filter(({ isShown }) => isShown()).map((report) => ({
    ...report,
    title: texts[report.title],
    text: texts[report.text],
    formats: formatsOf(report.print !== undefined && isOn(flags.app_bt_printer), report.hasPdf),
    source: report,
  }));

/**
 * The prefix keeps the keys apart from the standard ones: a code of 'sales' becomes 'udf:sales'
 * and doesn't share the dates of the sales report. There is no warehouses key, so none are sent.
 * Missing texts or paths become ''.
 */
const configuredReports = (): readonly Report[] =>
  recordsOf(flags.app_bt_print_udf).map((report) => ({
    key: `udf:${report.code}`,
    title: String(report.header ?? ''),
    text: String(report.body ?? ''),
    dates: `udf:${report.code}`,
    hidesDates: isOn(report.hide_date),
    formats: formatsOf(isOn(report.bt_print), isOn(report.pdf_view)),
    source: String(report.api_path ?? ''),
  }));

export const shownReports = (texts: Texts): readonly Report[] => [
  ...ownReports(texts),
  ...configuredReports(),
];
