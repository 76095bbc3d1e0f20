import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the customer list says beyond the shared texts. */
const own = {
  en: {
    search_branch: 'Search by branch...',
    take_order: 'Take order',
    copy_lines: 'Copy into the document',
  },
  zh: { search_branch: '以分行搜索...', take_order: '开单', copy_lines: '复制到单据' },
} as const;

type CustomerText = keyof (typeof own)['en'];

export const customerText = (key: CustomerText): string => inCurrentLanguage(own)[key];
