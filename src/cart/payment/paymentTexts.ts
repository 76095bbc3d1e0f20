import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What payments with a document say beyond the shared texts. */
const own = {
  en: {
    asking: 'Asking the office whether it is paid…',
    no_link: 'No link could be made. Check the connection, then try again.',
    is_paid: 'It is paid.',
    not_paid: 'The office has no money for it yet. To look again, open the payment.',
    not_saved: 'The payment could not be saved. Please try again.',
    wrong_date: 'Invalid payment date. Please adjust...',
    amount: 'Amount',
    pay_by: 'PAY BY',
    pay_into: 'PAYMENT INTO',
    reference: 'Reference or cheque number',
    date: 'Payment date',
    Cash: 'CASH',
    'Wire payment': 'WIRE PAYMENT',
    'Card Instalment': 'CARD INSTALMENT',
    photo: 'PHOTO',
    camera: 'CAMERA',
    gallery: 'GALLERY',
  },
  zh: {
    asking: '正在向公司查询是否已付款…',
    no_link: '无法生成链接。请检查网络连接，然后重试。',
    is_paid: '已付款。',
    not_paid: '公司尚未收到款项。要再次查询，请打开收款。',
    not_saved: '收款无法保存，请重试。',
    wrong_date: '付款日期无效，请更改。',
    amount: '金额',
    pay_by: '付款方式',
    pay_into: '存入银行',
    reference: '参考或支票号码',
    date: '付款日期',
    Cash: '现金',
    'Wire payment': '银行转账',
    'Card Instalment': '信用卡分期',
    photo: '照片',
    camera: '相机',
    gallery: '相册',
  },
} as const;

export const paymentText = (key: keyof (typeof own)['en']): string => inCurrentLanguage(own)[key];
