/*
 * Holds the pop-up's labels in English and Chinese, looked up by key through `popupText`.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const popupText = ownTexts({
  en: {
    basic: 'Basic Info',
    sales: 'Price History',
    outstanding: 'Outstanding SO',
    statement: 'Statement',
    report: 'SHOW REPORT',
  },
  zh: {
    basic: '基本资料',
    sales: '价格记录',
    outstanding: '未交货销售单',
    statement: '月结单',
    report: '查看报告',
  },
});

/**
 * Derived from the lookup's parameter, so `POPUP_PAGES` can only name pages that have a label.
 */
export type PopupText = Parameters<typeof popupText>[0];
