import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

const texts = {
  en: {
    noMatch: 'Nothing matches your search. Check the spelling, or type less of it.',
    howToSearch: 'Type a few letters of the name or code.',
  },
  zh: {
    noMatch: '没有符合搜索的结果。请检查输入，或减少关键字。',
    howToSearch: '请输入名称或代码的一部分。',
  },
} as const;

/** The reason shown when a search finds nothing. */
export const noMatch = (): string => inCurrentLanguage(texts).noMatch;

/** Shown before a search. */
export const howToSearch = (): string => inCurrentLanguage(texts).howToSearch;
