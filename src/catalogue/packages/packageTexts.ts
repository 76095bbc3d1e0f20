import { ownTexts } from '@/foundation/texts/ownTexts';

export const packageText = ownTexts({
  en: { choose_package: 'Choose item package', choose_group: 'Choose item group' },
  zh: { choose_package: '选择产品配套', choose_group: '选择产品组别' },
});
