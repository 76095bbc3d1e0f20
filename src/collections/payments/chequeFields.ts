/** How a cheque's details are typed and shown. */

/** Letters, digits and a few signs such as "-" and "/"; the others are dropped as they are typed. */
export const chequeNumber = (typed: string): string =>
  typed.replace(/[\s`£"\\@!#$%^&*()_+=[\]{};':|,<>?~]/g, '');

/** "DD/MM/YYYY" of "YYYY-MM-DD". */
export const chequeDay = (day: string): string => day.slice(0, 10).split('-').reverse().join('/');
