import type { AgeingDocument } from '@/server/pages/ageingDocument';

/** The period of a month's statement as "YYYY-MM-DD", from the first document that has a date. */
export const statementPeriod = (
  documents: readonly Pick<AgeingDocument, 'date'>[],
  today: string,
): { dateFrom: string; dateTo: string } => {
  const [year, month] = documents.find(({ date }) => date)?.date.split('-') ?? [];
  if (!year || !month) return { dateFrom: today, dateTo: today };
  const lastDay = new Date(Number(year), Number(month), 0).getDate();
  return { dateFrom: `${year}-${month}-01`, dateTo: `${year}-${month}-${lastDay}` };
};
