/*
 * Holds the catalogue's texts in English and Chinese and hands out the set for the current
 * language.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

const own = {
  en: {
    products: 'Products',
    list: 'List',
    search: 'Search product...',
    none: 'No Product',
    failed: 'The products could not be loaded. Please check your connection.',
    as_grid: 'Show as tiles',
    as_list: 'Show as a list',
    sort: 'Sort',
    nothing_here: 'The seller has no products here at the moment.',
  },
  zh: {
    products: '产品',
    list: '列表',
    search: '搜索产品...',
    none: '没有产品',
    failed: '无法载入产品，请检查网络连接。',
    as_grid: '以网格显示',
    as_list: '以列表显示',
    sort: '排序',
    nothing_here: '卖家目前在此没有产品。',
  },
} as const;

/**
 * The language is looked up at every call, so call this while rendering and don't keep the result
 * at module level.
 */
export const catalogueTexts = () => inCurrentLanguage(own);
