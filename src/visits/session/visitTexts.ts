import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What visits say beyond the shared texts. */
const own = {
  en: {
    count_saved: 'The stock take at @customer is saved as a draft.',
  },
  zh: {
    count_saved: '@customer 的盘点已存为草稿。',
  },
} as const;

export type VisitText = keyof (typeof own)['en'];

/** With the values for the marks in it. */
export const visitText = (key: VisitText, values: Readonly<Record<string, string | number>> = {}): string =>
  Object.entries(values).reduce(
    (text, [mark, value]) => text.replace(`@${mark}`, () => String(value)),
    inCurrentLanguage(own)[key],
  );
