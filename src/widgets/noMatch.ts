import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

const texts = {
  en: { noMatch: 'Nothing matches your search. Check the spelling, or type less of it.' },
  zh: { noMatch: '没有符合搜索的结果。请检查输入，或减少关键字。' },
} as const;

/** The reason shown when a search finds nothing. */
export const noMatch = (): string => inCurrentLanguage(texts).noMatch;
