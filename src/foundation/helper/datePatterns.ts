/** Formats and parses dates with patterns such as "DD/MM/YYYY hh:mmA", in local time. */

export const MONTHS = [
  ...['January', 'February', 'March', 'April', 'May', 'June'],
  ...['July', 'August', 'September', 'October', 'November', 'December'],
];
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
/**
 * The first alternative that fits wins, so longer ones must stand before their beginnings: with MM
 * ahead of MMMM, "MMMM" would become the month number twice.
 */
const LETTERS = /YYYY|YY|MMMM|MMM|MM|DD|Do|dddd|HH|hh|mm|ss|A/g;

const two = (number: number): string => String(number).padStart(2, '0');

export const ordinal = (day: number): string => {
  // 11, 12 and 13 take "th" in spite of their last digit, while 21 takes "st". Last digits above 3
  // have no entry and fall back to "th".
  const isTeen = day > 10 && day < 14;
  return `${day}${(!isTeen && ['th', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
};

/**
 * A token added to `LETTERS` needs a writer here, or `writeDate` leaves it as it stands.
 */
const WRITERS: Readonly<Record<string, (date: Date) => string>> = {
  YYYY: (date) => String(date.getFullYear()).padStart(4, '0'),
  YY: (date) => two(date.getFullYear() % 100),
  MMMM: (date) => MONTHS[date.getMonth()] ?? '',
  MMM: (date) => MONTHS[date.getMonth()]?.slice(0, 3) ?? '',
  MM: (date) => two(date.getMonth() + 1),
  DD: (date) => two(date.getDate()),
  Do: (date) => ordinal(date.getDate()),
  dddd: (date) => WEEKDAYS[date.getDay()] ?? '',
  HH: (date) => two(date.getHours()),
  // Hours 0 and 12 both become 12.
  hh: (date) => two(date.getHours() % 12 || 12),
  mm: (date) => two(date.getMinutes()),
  ss: (date) => two(date.getSeconds()),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
};

/**
 * One pass replaces all tokens, so the "A" of a written "April" isn't taken for AM or PM.
 */
export const writeDate = (date: Date, pattern: string): string =>
  pattern.replace(LETTERS, (letters) => WRITERS[letters]?.(date) ?? letters);

/**
 * Assigns the numbers in the text to the parts of the pattern in order. Missing parts get their lowest value.
 */
export const readDateUTC = (text: string, pattern: string): Date => {
  // Separators aren't compared, so "5.3.2024" fits "DD/MM/YYYY". A pattern or text without a year
  // gives an invalid date.
  const numbers = text.match(/\d+/g)?.map(Number) ?? [];
  const parts = new Map((pattern.match(LETTERS) ?? []).map((letters, index) => [letters, numbers[index]]));
  return new Date(
    Date.UTC(
      parts.get('YYYY') ?? Number.NaN,
      (parts.get('MM') ?? 1) - 1,
      parts.get('DD') ?? 1,
      parts.get('HH') ?? 0,
      parts.get('mm') ?? 0,
      parts.get('ss') ?? 0,
    ),
  );
};
