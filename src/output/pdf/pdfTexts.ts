import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the PDF screens say beyond the shared texts. */
const own = {
  en: {
    not_made: 'The PDF could not be made. Please try again.',
    print: 'Print',
    sign: 'SIGN',
    upload: 'UPLOAD',
    uploading: 'Please wait, we transferring your signed statement to office.\nThank you',
    uploaded: 'Document submitted. Thank you',
    not_uploaded: 'Document submission failed. Please try again',
  },
  zh: {
    not_made: '无法生成 PDF，请再试一次。',
    print: '打印',
    sign: '签名',
    upload: '上传',
    uploading: '正在将您签署的月结单发送到公司，请稍候。\n谢谢',
    uploaded: '月结单已提交，谢谢',
    not_uploaded: '提交失败，请再试一次',
  },
} as const;

type PdfText = keyof (typeof own)['en'];

export const pdfText = (key: PdfText): string => inCurrentLanguage(own)[key];
