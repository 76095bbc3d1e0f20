import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What product entry says beyond the shared texts. */
const own = {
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
} as const;

type EntryText = keyof (typeof own)['en'];

/** With its "@names" replaced by these values. */
export const entryText = (key: EntryText, values: Readonly<Record<string, string>> = {}): string =>
  inCurrentLanguage(own)[key].replace(/@([a-z]+)/g, (name, value: string) => values[value] ?? name);
