import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

const own = {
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
} as const;

export type PopupText = keyof (typeof own)['en'];

export const popupText = (key: PopupText): string => inCurrentLanguage(own)[key];
