/** The office keeps Malaysian time, wherever this process runs. */

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

const officeClock = (moment: number) => new Date(moment + 8 * HOUR).toISOString();

/** "YYYY-MM-DD HH:mm:ss" */
export const officeTime = (moment = Date.now()) => officeClock(moment).slice(0, 19).replace('T', ' ');

/** The clock by which changes are dated: it runs an hour behind, and the app shows its times an hour later. */
export const databaseTime = () => officeTime(Date.now() - HOUR);

/** "YYYY-MM-DD", so many days from today; the demo's dates move along with the calendar. */
export const day = (fromToday = 0) => officeClock(Date.now() + fromToday * DAY).slice(0, 10);

/** "YYYY-MM-DD", so many days after another day. */
export const dayAfter = (date: string, days: number) =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);
