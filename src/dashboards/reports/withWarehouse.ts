/** Adds a code to a comma-separated list, without duplicates. */
export const withWarehouse = (chosen: string, code: string): string => {
  const codes = chosen === '' ? [] : chosen.split(',');
  return codes.includes(code) ? chosen : [...codes, code].join(',');
};
