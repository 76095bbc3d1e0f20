/*
 * Finds the wording for a text key of the frame, either among the texts kept here or in the shared
 * texts that the caller passes in.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';

const own = {
  en: {
    frame_catalog: 'Catalog',
    frame_new_customer: 'New Customer',
    frame_tran_do: 'Transf. Deli. Order',
    frame_pdf: 'PDF',
    frame_home: 'Home',
    frame_favourites: 'Favourites',
    frame_menu: 'Menu',
    frame_back: '@title, back',
    frame_close_menu: 'Close menu',
    frame_interrupted: 'Internet connection interrupted',
    frame_retrying: 'Retrieving network info',
  },
  zh: {
    frame_catalog: '产品目录',
    frame_new_customer: '新客户',
    frame_tran_do: '已发送的出货单',
    frame_pdf: 'PDF',
    frame_home: '首页',
    frame_favourites: '收藏',
    frame_menu: '菜单',
    frame_back: '返回“@title”',
    frame_close_menu: '关闭菜单',
    frame_interrupted: '网络连接已中断',
    frame_retrying: '正在获取网络信息',
  },
} as const;

type OwnKey = keyof (typeof own)['en'];
export type FrameText = TextKey | OwnKey;

/**
 * Looks only at the English keys, so a key that exists only in Chinese would be searched for in
 * the shared texts. Inherited names such as `toString` don't count.
 */
const isOwn = (key: FrameText): key is OwnKey => Object.hasOwn(own.en, key);

/**
 * A key in both sources gets the wording from here.
 */
export const frameText = (texts: Texts, key: FrameText): string =>
  isOwn(key) ? inCurrentLanguage(own)[key] : texts[key];
