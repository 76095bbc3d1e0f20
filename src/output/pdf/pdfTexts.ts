/*
 * Holds the wording of the PDF screens in English and Chinese, and returns one text by its key.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** Texts of the PDF screens. */
const own = {
  en: {
    not_made: 'The PDF could not be made. Please try again.',
    unformatted: 'Unformatted PDF content',
    print: 'Print',
    sign: 'SIGN',
    upload: 'UPLOAD',
    uploading: 'Please wait, we transferring your signed statement to office.\nThank you',
    uploaded: 'Document submitted. Thank you',
    not_uploaded: 'Document submission failed. Please try again',
    signature_unsent: 'The signature is not saved yet.',
    leave: 'Leave without it',
    no_customer: 'Customer details not found',
    mail: 'Email to Customer',
    others: 'Others...',
  },
  zh: {
    not_made: '无法生成 PDF，请再试一次。',
    unformatted: 'PDF 内容的格式不正确',
    print: '打印',
    sign: '签名',
    upload: '上传',
    uploading: '正在将您签署的月结单发送到公司后台，请稍候。\n谢谢',
    uploaded: '月结单已提交，谢谢',
    not_uploaded: '提交失败，请再试一次',
    signature_unsent: '签名还没有保存。',
    leave: '不保存并离开',
    no_customer: '找不到客户资料',
    mail: '以电邮发给客户',
    others: '其他方式…',
  },
} as const;

/**
 * The English texts define which keys callers may use, so a new text needs an entry there first.
 */
type PdfText = keyof (typeof own)['en'];

/**
 * The language is looked up at each call, not once on import. A caller that stores the result
 * keeps the wording of that moment.
 */
export const pdfText = (key: PdfText): string => inCurrentLanguage(own)[key];
