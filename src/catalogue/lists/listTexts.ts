import { ownTexts } from '@/foundation/texts/ownTexts';

export const listText = ownTexts({
  en: { empty_category: 'This category has no products of its own. Go back and choose another.' },
  zh: { empty_category: '此分类没有自己的产品，请返回选择其他分类。' },
});
