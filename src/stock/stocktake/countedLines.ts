import { withCount } from '@/foundation/texts/withCount';

/** "3 Items": the first part of a text that also contains the quantity. */
export const countedLines = (total_qty: string, count: number): string =>
  withCount(total_qty.split(',')[0] ?? '', 'size', count);
