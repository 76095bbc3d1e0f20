/*
 * Supplies the English and Chinese advice for a category that is empty or has no match for a
 * search.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const listText = ownTexts({
  en: {
    empty_category: 'This category has no products of its own. Go back and choose another.',
    not_in_category: 'Nothing in “@category” matches. Go back to search all products.',
  },
  zh: {
    empty_category: '此分类没有自己的产品，请返回选择其他分类。',
    not_in_category: '“@category”中没有符合的产品。请返回搜索所有产品。',
  },
});
