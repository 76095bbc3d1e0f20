import { ownTexts } from '@/foundation/texts/ownTexts';

/** Texts of the payment screens in the cart. */
export const paymentText = ownTexts({
  en: {
    asking: 'Checking whether it is paid…',
    no_link: 'No link could be made. Check the connection, then try again.',
    is_paid: 'It is paid.',
    not_paid: 'The office has not received this payment yet. To check again, open the payment.',
    not_saved: 'The payment could not be saved. Please try again.',
    wrong_date: 'Invalid payment date. Please adjust...',
    amount: 'Amount',
    pay_by: 'PAY BY',
    pay_into: 'PAYMENT INTO',
    reference: 'Reference or cheque number',
    date: 'Payment date',
    photo: 'PHOTO',
    camera: 'CAMERA',
    gallery: 'GALLERY',
    password: 'Enter your password to pay @amount.',
  },
  zh: {
    asking: '正在查询是否已付款…',
    no_link: '无法生成链接。请检查网络连接，然后重试。',
    is_paid: '已付款。',
    not_paid: '公司后台尚未收到此款项。要再次查询，请打开收款。',
    not_saved: '收款无法保存，请重试。',
    wrong_date: '付款日期无效，请更改。',
    amount: '金额',
    pay_by: '付款方式',
    pay_into: '收款户口',
    reference: '参考或支票号码',
    date: '付款日期',
    photo: '照片',
    camera: '相机',
    gallery: '相册',
    password: '请输入密码以支付 @amount。',
  },
});
