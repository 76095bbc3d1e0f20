/*
 * Holds the English and Chinese texts for bundles and tidies the generated description of a
 * segment.
 */
import { generateSegmentText } from '@/documents/bundles/generateSegmentText';
import { ownTexts } from '@/foundation/texts/ownTexts';

export const bundleText = ownTexts({
  en: {
    min_qty: 'Min QTY',
    foc_qty: 'FOC QTY',
    foc: 'FOC',
    picked: '@count items',
    empty: 'Search for a bundle to begin.',
    none_running: 'There are no bundles on offer now.',
    not_cleared: 'The cart could not be cleared. Please try again.',
  },
  zh: {
    min_qty: '最低数量',
    foc_qty: '赠品数量',
    foc: '赠品',
    picked: '@count 件产品',
    empty: '请搜索组合开始。',
    none_running: '目前没有组合优惠。',
    not_cleared: '购物车无法清空，请重试。',
  },
});

type Segment = Parameters<typeof generateSegmentText>[0];

/** The rules of a segment as text. Inserts the missing space between sentences. */
export const segmentTexts = (segment: Segment): ReturnType<typeof generateSegmentText> => {
  // Only a full stop directly before a capital letter gets a space: "Buy 2.Get 1" becomes "Buy 2.
  // Get 1", while "1.5" stays whole.
  const { note, highlight } = generateSegmentText(segment);
  return { note: note.replace(/\.(?=[A-Z])/g, '. '), highlight };
};
