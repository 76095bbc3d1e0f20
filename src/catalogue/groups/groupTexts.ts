import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the catalogue says beyond the shared texts. */
const own = {
  en: { all_members: 'All items of the group', outstanding: 'O/S' },
  zh: { all_members: '组别内所有产品', outstanding: '未交' },
} as const;

export const groupText = (key: keyof (typeof own)['en']): string => inCurrentLanguage(own)[key];
