/*
 * Holds the words of the product information in English and Chinese under the same keys; `equals`
 * starts with a blank because getUomRateStr puts it straight after the unit's name.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const infoText = ownTexts({
  en: {
    equals: ' is equivalent to:',
    disc: 'DISC',
    stock: 'Stock',
    units: '@count UNIT',
    sales: 'SALES',
    credit: 'CREDIT',
    available: 'AVAILABLE',
    no_stock: 'NO STOCK',
    older: 'Search the archive',
    waiting: 'Please wait. Fetching product history price',
  },
  zh: {
    equals: ' 等于：',
    disc: '折扣',
    stock: '库存',
    units: '@count 单位',
    sales: '销售',
    credit: '退货',
    available: '有货',
    no_stock: '缺货',
    older: '搜索旧记录',
    waiting: '请稍候，正在读取价格记录',
  },
});
