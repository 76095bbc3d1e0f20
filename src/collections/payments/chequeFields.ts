/** Formats for the details of a cheque. */

/** Removes characters that cheque numbers can't contain. "-" and "/" are allowed. */
export const chequeNumber = (typed: string): string =>
  typed.replace(/[\s`£"\\@!#$%^&*()_+=[\]{};':|,<>?~]/g, '');

/** Converts "YYYY-MM-DD" to "DD/MM/YYYY". */
export const chequeDay = (day: string): string => day.slice(0, 10).split('-').reverse().join('/');
