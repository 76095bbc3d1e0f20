/*
 * Turns settings and replies of the back office into the options, rows and totals that the insight
 * pages show. Options come from the company's setting or from the defaults here. Summaries are
 * accepted only with exactly the expected fields, and a keyword search replaces the received
 * totals with ones added up from the matches. The functions keep no state and leave their input
 * unchanged.
 */
import { entriesOf } from '@/foundation/helper/entriesOf';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import {
  type CustomerInsight,
  readInsightSummary,
  readTermSummary,
  type TermInvoice,
  type TermSummary,
} from '@/server/rest/replies';
import { asText, recordsOf } from '@/storage/access/toRow';

/** Converts the back office's data on customers' debts for the insight screen. */

export interface Option {
  readonly name: string;
  readonly value: string;
}

/** By the value that is sent to the back office. */
const OWN = {
  en: {
    '+30': 'Early 30 days',
    '+15': 'Early 15 days',
    '+7': 'Early 7 days',
    '+0': 'Overdue Today',
    '-7': 'Overdue 7 days',
    '-15': 'Overdue 15 days',
    '-30': 'Overdue 30 days',
  },
  zh: {
    '+30': '30天内到期',
    '+15': '15天内到期',
    '+7': '7天内到期',
    '+0': '今天到期',
    '-7': '逾期7天',
    '-15': '逾期15天',
    '-30': '逾期30天',
  },
} as const;

/**
 * Turns the entry '+30': 'Early 30 days' into a name and a value. The signs also preserve the
 * order, since JavaScript would move plain integer keys such as '30' to the front in ascending
 * order.
 */
const ownDueDates = (): readonly Option[] =>
  Object.entries(inCurrentLanguage(OWN)).map(([value, name]) => ({ name, value }));

const TERMS: readonly Option[] = [
  { name: 'C.O.D.', value: 'C.O.D.' },
  { name: '30 days', value: '30 days' },
];

/**
 * The defaults apply only if the setting can't be read as entries. An empty list is kept, and
 * leaves nothing to choose.
 */
const listed = (setting: unknown, otherwise: readonly Option[]): readonly Option[] =>
  entriesOf(setting)
    ? recordsOf(setting).map(({ name, value }) => ({ name: asText(name), value: asText(value) }))
    : otherwise;

/** The company's options, or the default ones. */
export const dueDates = (setting: unknown): readonly Option[] => listed(setting, ownDueDates());
export const terms = (setting: unknown): readonly Option[] => listed(setting, TERMS);

export const sumOf = <Field extends string>(
  rows: readonly Readonly<Record<Field, number>>[],
  field: Field,
): number => rows.reduce((sum, row) => sum + row[field], 0);

/**
 * Moves each key into its row: { A: { sales: 100 } } gives a row with the code 'A' and sales of
 * 100. A boolean or missing reply gives no rows.
 */
export const customersIn = (insight: CustomerInsight | boolean | undefined) =>
  Object.entries(typeof insight === 'object' ? insight : {}).map(([code, figures]) => ({ code, ...figures }));

/**
 * The null check is needed because typeof null is 'object' and Object.keys(null) throws. An equal
 * number of keys, with each field present, rules out extra fields too.
 */
const isExactly = (summary: unknown, fields: readonly string[]): boolean =>
  typeof summary === 'object' &&
  summary !== null &&
  Object.keys(summary).length === fields.length &&
  fields.every((field) => field in summary);

/** `undefined` unless the reply is a complete summary. */
export const insightSummary = (said: unknown) =>
  isExactly(said, ['searched_customers', 'start_date', 'end_date', 'result_count'])
    ? readInsightSummary(said)
    : undefined;

export const termSummary = (said: unknown) =>
  isExactly(said, ['term_option', 'result_count', 'total_invoice', 'total_outstanding'])
    ? readTermSummary(said)
    : undefined;

interface Invoices {
  readonly invoices: readonly TermInvoice[];
  readonly summary: TermSummary | undefined;
}

/** Invoices whose customer name or code contains the keyword, and their totals. */
export const filterInvoices = ({ invoices, summary }: Invoices, keyword: string): Invoices => {
  const sought = keyword.trim().toLowerCase();
  // With nothing to search for or in, the received summary is kept, even if it is undefined.
  if (!sought || invoices.length === 0) return { invoices, summary };
  const found = invoices.filter((invoice) =>
    [invoice.cust_company_name, invoice.cust_code].some((text) => text.toLowerCase().includes(sought)),
  );
  // The received totals cover the unfiltered list, so they are added up again. This gives a
  // summary even if none was received, with an empty term.
  return {
    invoices: found,
    summary: {
      term_option: summary?.term_option ?? '',
      result_count: found.length,
      total_invoice: sumOf(found, 'invoice_amount'),
      total_outstanding: sumOf(found, 'outstanding_amount'),
    },
  };
};
