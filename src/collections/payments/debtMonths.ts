import { MONTHS } from '@/foundation/helper/datePatterns';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { MonthSummary } from '../statements/InvoiceSummaryItem';
import type { Debt } from './debts';

/** What is owed, month by month. */

export interface DebtMonth extends MonthSummary {
  /** "YYYY-MM"; without one it stands for all. */
  readonly yearMonth?: string;
}

/** Rounded as the company rounds its amounts. */
export const sum = <Item>(items: readonly Item[], amountOf: (item: Item) => number): number =>
  trimTrailingDecimal(items.reduce((total, item) => total + amountOf(item), 0));

export const balanceOf = ({ balance }: Debt): number => balance;

/** Nothing for a date that names no month: such a document is in no month's list. */
export const yearMonthOf = ({ date }: Pick<Debt, 'date'>): string | undefined => {
  const [year, month, ...day] = date.split('-');
  return day.length === 1 ? `${year}-${Number.parseInt(month ?? '', 10)}` : undefined;
};

/** In the order in which the office names them, after one for all. */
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
