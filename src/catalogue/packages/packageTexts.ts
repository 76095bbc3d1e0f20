import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What packages and groups say beyond the shared texts. */
const own = {
  en: { choose_package: 'Choose item package', choose_group: 'Choose item group' },
  zh: { choose_package: '选择产品配套', choose_group: '选择产品组别' },
} as const;

export const packageText = (key: keyof (typeof own)['en']): string => inCurrentLanguage(own)[key];
