/** Codes with commas between, and this one among them. */
export const withWarehouse = (chosen: string, code: string): string => {
  const codes = chosen === '' ? [] : chosen.split(',');
  return codes.includes(code) ? chosen : [...codes, code].join(',');
};
