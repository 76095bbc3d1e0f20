import { ownTexts } from '@/foundation/texts/ownTexts';

/** What product entry says beyond the shared texts. */
export const entryText = ownTexts({
  en: {
    price_of_unit: '@price is the price of a @unit',
    and_of_other: '@text, a @unit is @price',
    added: '@goods added',
    comes_to: 'The document comes to @total',
    in_use: 'This price is used',
    not_today: 'Not today: @days',
  },
  zh: {
    price_of_unit: '@price 是每 @unit 的价格',
    and_of_other: '@text，每 @unit 为 @price',
    added: '已添加 @goods',
    comes_to: '文件总额 @total',
    in_use: '正在使用此价格',
    not_today: '今天无效：@days',
  },
});
