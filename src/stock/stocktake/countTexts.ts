/*
 * Holds the wording of the stock take screens in English and Chinese under the same keys, and
 * exports one function that looks a text up. A new key belongs in both languages.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

/** What stock takes say beyond the shared texts. */
const own = {
  en: {
    shelf: '# SHELF',
    remark: 'Remark',
    less: 'Show less',
    more: 'Show all fields',
    no_expiry: 'No expiry date',
    not_available: 'NOT AVAILABLE',
    bag_empty: 'Nothing is counted yet. Search for a product, or take a template.',
    template: 'Template',
    lines: '@size ITEMS',
    uom: 'UOM',
    exp: 'EXP.',
    cur: 'CUR.',
    sug: 'SUG.',
    in_stock: 'In Stock',
    shelf_label: 'Shelf',
    free: 'FOC',
    no_answer: "The back office didn't answer. Check the connection and try again.",
  },
  zh: {
    shelf: '# 货架',
    remark: '备注',
    less: '收起',
    more: '显示全部栏位',
    no_expiry: '没有到期日期',
    not_available: '没有此产品',
    bag_empty: '还没有盘点。请搜索产品，或使用模板。',
    template: '模板',
    lines: '@size 项产品',
    uom: '单位',
    exp: '到期',
    cur: '目前',
    sug: '建议',
    in_stock: '库存',
    shelf_label: '货架',
    free: '赠品',
    no_answer: '公司后台没有回应。请检查网络后重试。',
  },
} as const;

/**
 * Values replace the placeholders: `lines` with a size of 12 reads "12 ITEMS" in English.
 */
export const countText = ownTexts(own);
