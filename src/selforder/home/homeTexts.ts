/*
 * Holds the texts of the start, search and favourites screens in English and Chinese, and returns
 * those for the current language.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/**
 * Add a new key to both languages. The shortcuts on the start screen pick their labels by key, so
 * renaming products, search or orders means changing them there as well.
 */
const own = {
  en: {
    products: 'Products',
    search: 'Search',
    orders: 'Orders',
    bought: 'Previously Bought Items',
    not_viewable: 'Cannot view this item. Please try again later',
    search_product: 'Search product...',
    recent: 'Recent searches',
    looking_for: 'What are you looking for?',
    favourites: 'Favorites',
    no_favourites: 'No favourites',
    clear: 'Clear favourites',
    clear_ask: 'Clear items from favourites?',
    clear_yes: 'CLEAR',
    clear_no: 'NO',
    favourites_why: 'Tap the heart of a product to find it here again.',
  },
  zh: {
    products: '产品',
    search: '搜索',
    orders: '订单',
    bought: '曾购买的产品',
    not_viewable: '暂时无法查看此产品，请稍后再试',
    search_product: '搜索产品...',
    recent: '最近搜索',
    looking_for: '您在找什么？',
    favourites: '收藏',
    no_favourites: '没有收藏',
    clear: '清空收藏',
    clear_ask: '清空所有收藏？',
    clear_yes: '清空',
    clear_no: '否',
    favourites_why: '点按产品的心形图标即可收藏。',
  },
} as const;

/**
 * Also called from plain functions such as event handlers, not just from components.
 */
export const homeTexts = () => inCurrentLanguage(own);
