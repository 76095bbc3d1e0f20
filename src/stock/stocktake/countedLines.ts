import { withCount } from '@/foundation/texts/withCount';

/** "3 Items", from the text that goes on to tell the quantity. */
export const countedLines = (total_qty: string, count: number): string =>
  withCount(total_qty.split(',')[0] ?? '', 'size', count);
