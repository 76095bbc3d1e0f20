/*
 * Holds the pickers' own texts in English and Chinese behind one lookup function.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const pickerText = ownTexts({
  en: {
    attribute: 'ATTRIBUTE NAME',
    size: 'SIZE / VALUE',
    made: 'Mfg: @date',
    expires: 'Exp: @date',
    last_purchase: 'LAST PURCHASE',
    none_for_product: 'Your office has not entered any for this product.',
    no_projects: 'Your office has no open projects.',
  },
  zh: {
    attribute: '属性名称',
    size: '尺寸 / 规格',
    made: '生产日期：@date',
    expires: '有效期至：@date',
    last_purchase: '上次购买',
    none_for_product: '公司后台尚未为此产品输入资料。',
    no_projects: '公司后台没有进行中的项目。',
  },
});
