/*
 * Holds the entry screen's own messages in English and Chinese; the line checks take their length
 * and invoice warnings from here.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const entryText = ownTexts({
  en: {
    price_of_unit: '@price per @unit',
    and_of_other: '@text, @price per @unit',
    added: '@goods added',
    comes_to: 'Document total: @total',
    in_use: 'This price is used',
    units: 'UNIT OF MEASUREMENT',
    not_today: 'Valid only @days',
    figure: 'Type digits, with a point for decimals, for example 1.5.',
    no_length: 'This length can\'t be read. Type it like 6.5m, 15\'8" or 73 3/4".',
    awaits_invoices: 'The invoices are still loading. Choose one, then add the item.',
  },
  zh: {
    price_of_unit: '@price 是每 @unit 的价格',
    and_of_other: '@text，每 @unit 为 @price',
    added: '已添加 @goods',
    comes_to: '文件总额 @total',
    in_use: '正在使用此价格',
    units: '单位',
    not_today: '仅在 @days 有效',
    figure: '请输入数字，小数点用“.”，例如 1.5。',
    no_length: '无法识别长度。请输入例如 6.5m、15\'8" 或 73 3/4"。',
    awaits_invoices: '发票仍在载入。请先选择发票，再添加产品。',
  },
});
