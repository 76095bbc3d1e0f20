/** "3 Items", from the text that goes on to tell the quantity. */
export const countedLines = (total_qty: string, count: number): string =>
  (total_qty.split(',')[0] ?? '').replace('@size', () => String(count));
