import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** What the PDF screens say beyond the shared texts. */
const own = {
  en: {
    not_made: 'The PDF could not be made. Please try again.',
    print: 'Print',
  },
  zh: {
    not_made: '无法生成 PDF，请再试一次。',
    print: '打印',
  },
} as const;

type PdfText = keyof (typeof own)['en'];

export const pdfText = (key: PdfText): string => inCurrentLanguage(own)[key];
