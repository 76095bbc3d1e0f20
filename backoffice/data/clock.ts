/** The office uses Malaysian time, regardless of this process's time zone. */

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

const officeClock = (moment: number) => new Date(moment + 8 * HOUR).toISOString();

/** Returns a time like "YYYY-MM-DD HH:mm:ss". */
export const officeTime = (moment = Date.now()) => officeClock(moment).slice(0, 19).replace('T', ' ');

/** The time used for change dates. It is an hour behind, and the app adds an hour when it shows them. */
export const databaseTime = () => officeTime(Date.now() - HOUR);

/** Returns "YYYY-MM-DD" relative to today, so that the demo data stays current. */
export const day = (fromToday = 0) => officeClock(Date.now() + fromToday * DAY).slice(0, 10);

/** Returns "YYYY-MM-DD" relative to another date. */
export const dayAfter = (date: string, days: number) =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);
