import { MONTHS } from '@/foundation/helper/datePatterns';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { MonthSummary } from '../statements/InvoiceSummaryItem';
import type { Debt } from './debts';

/** The customer's debts by month. */

export interface DebtMonth extends MonthSummary {
  /** "YYYY-MM"; missing in the entry for all months. */
  readonly yearMonth?: string;
}

/** Rounded by the company's setting. */
export const sum = <Item>(items: readonly Item[], amountOf: (item: Item) => number): number =>
  trimTrailingDecimal(items.reduce((total, item) => total + amountOf(item), 0));

export const balanceOf = ({ balance }: Debt): number => balance;

/** `undefined` for an invalid date: the document is then listed only under all months. */
export const yearMonthOf = ({ date }: Pick<Debt, 'date'>): string | undefined => {
  const [year, month, ...day] = date.split('-');
  return day.length === 1 ? `${year}-${Number.parseInt(month ?? '', 10)}` : undefined;
};

/** An entry for all months, then each month in the order of the back office. */
export const monthsOf = (debts: readonly Debt[]): DebtMonth[] => {
  const byMonth = new Map<string, Debt[]>();
  for (const debt of debts) {
    const yearMonth = yearMonthOf(debt);
    if (!yearMonth) continue;
    const own = byMonth.get(yearMonth);
    if (own) own.push(debt);
    else byMonth.set(yearMonth, [debt]);
  }
  const summary = (month: string, own: readonly Debt[], yearMonth?: string): DebtMonth => ({
    month,
    yearMonth,
    amount: sum(own, ({ amount }) => amount),
    outstanding: sum(own, balanceOf),
  });
  if (debts.length === 0) return [];
  return [
    summary('All', [...byMonth.values()].flat()),
    ...[...byMonth].map(([yearMonth, own]) => {
      const [year, month] = yearMonth.split('-');
      return summary(`${MONTHS[Number(month) - 1]}, ${year}`, own, yearMonth);
    }),
  ];
};
