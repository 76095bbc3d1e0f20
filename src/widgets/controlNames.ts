/*
 * Supplies names for controls in the current language. `iconName` maps an icon to a label key, and
 * `controlName` reads that key's text from the set chosen by `inCurrentLanguage`. The choice is
 * made at each call, so a text kept in a constant wouldn't follow a change of language.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** Labels for screen readers, for controls without text. */
const names = {
  en: {
    close: 'Close',
    back: 'Back',
    previous: 'Previous',
    next: 'Next',
    previous_year: 'Previous year',
    next_year: 'Next year',
    add: 'Increase',
    remove: 'Decrease',
    delete: 'Delete',
    accept: 'Done',
    clear: 'Clear',
    refresh: 'Refresh',
    search: 'Search',
    share: 'Share',
    options: 'Options',
    details: 'Details',
    enlarge: 'Full screen',
    shrink: 'Leave full screen',
    cart: 'Go to cart',
    preview: 'Pictures',
    list: 'As a list',
    grid: 'As cards',
    length: 'Length',
    sign: 'Sign here',
  },
  zh: {
    close: '关闭',
    back: '返回',
    previous: '上一个',
    next: '下一个',
    previous_year: '上一年',
    next_year: '下一年',
    add: '增加',
    remove: '减少',
    delete: '删除',
    accept: '完成',
    clear: '清除',
    refresh: '刷新',
    search: '搜索',
    share: '分享',
    options: '选项',
    details: '详情',
    enlarge: '全屏',
    shrink: '退出全屏',
    cart: '到购物车',
    preview: '图片',
    list: '列表显示',
    grid: '卡片显示',
    length: '长度',
    sign: '在此签名',
  },
} as const;

/**
 * Taken from the English keys alone, so a new label has to be added to both languages.
 */
type ControlName = keyof (typeof names)['en'];

export const controlName = (name: ControlName): string => inCurrentLanguage(names)[name];

/**
 * Several icons may share a label: `check` and `check-circle` both lead to `accept`. The value
 * type rejects label keys that don't exist.
 */
const ICONS: { readonly [icon: string]: ControlName } = {
  close: 'close',
  cancel: 'clear',
  'arrow-back': 'back',
  'chevron-left': 'previous',
  'chevron-right': 'next',
  'keyboard-double-arrow-left': 'previous_year',
  'keyboard-double-arrow-right': 'next_year',
  add: 'add',
  remove: 'remove',
  delete: 'delete',
  'delete-outline': 'delete',
  check: 'accept',
  'check-circle': 'accept',
  refresh: 'refresh',
  search: 'search',
  share: 'share',
  tune: 'options',
  info: 'details',
  fullscreen: 'enlarge',
  'first-page': 'cart',
  'fullscreen-exit': 'shrink',
};

/** Default label for a button with only an icon. */
export const iconName = (icon: string): string => {
  const name = ICONS[icon];
  // An icon without an entry is announced by its own name: in English, 'cancel' gives 'Clear', but
  // 'star' gives 'star'.
  return name ? controlName(name) : icon;
};
