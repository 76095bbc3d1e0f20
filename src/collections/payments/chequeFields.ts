import { showAs } from '@/foundation/helper/dateTexts';
import { isDate, readDate } from '@/foundation/helper/readDate';

/** Formats for the details of a cheque. */

/** Removes characters that cheque numbers can't contain. "-" and "/" are allowed. */
export const chequeNumber = (typed: string): string =>
  typed.replace(/[\s`£"\\@!#$%^&*()_+=[\]{};':|,<>?~]/g, '');

/** Converts "YYYY-MM-DD" to the form that the payment screens show. */
export const chequeDay = (day: string): string => {
  const date = readDate(day, 'local');
  return isDate(date) ? showAs(date, 'DD/MM/YYYY') : '';
};
