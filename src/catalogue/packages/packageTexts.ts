/*
 * Supplies the English and Chinese wording for choosing a package or group, or finding none.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const packageText = ownTexts({
  en: {
    choose_package: 'Choose item package',
    choose_group: 'Choose item group',
    none: 'Your office has not set up any yet.',
  },
  zh: { choose_package: '选择产品配套', choose_group: '选择产品组别', none: '公司后台尚未设置。' },
});
