/*
 * Supplies the texts of printing in the user's language and turns printing errors into messages.
 * The troubles of `PrinterError` are themselves keys of the texts, and the type check on `own`
 * demands one for each trouble in both languages. Several errors at once are translated one by
 * one, and equal messages are merged; errors of other types get the general failure text.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { PrinterTrouble } from '@/platform/printerLink';
import { PrinterError, PrinterErrors } from '@/platform/printerLink';

/** Texts of the printing screens. */
const own = {
  en: {
    unsupported: "This device can't print over Bluetooth. Share the document as a PDF instead.",
    off: 'Bluetooth is off. Turn it on and try again.',
    refused: "Ventora isn't allowed to use Bluetooth. Allow it in the phone's settings and try again.",
    none: 'No printer found. Turn it on, keep it near and try again.',
    lost: 'The printer does not answer. Turn it on, keep it near and try again.',
    failed: 'The receipt could not be printed. Check the printer and its paper, then try again.',
    set_up: 'CHOOSE PRINTER',
    retry: 'TRY AGAIN',
    searching: 'Bluetooth device discovery running',
    printing: 'Printing…',
    paper: 'Letters on a line',
    share_pdf: 'Share PDF',
  },
  zh: {
    unsupported: '此设备不能用蓝牙打印。请改用 PDF 分享文件。',
    off: '蓝牙已关闭。请打开后重试。',
    refused: '未允许 Ventora 使用蓝牙。请在手机设置中允许后重试。',
    none: '找不到打印机。请打开打印机并靠近后重试。',
    lost: '打印机没有回应。请打开打印机并靠近后重试。',
    failed: '收据无法打印。请检查打印机和纸张，然后重试。',
    set_up: '选择打印机',
    retry: '重试',
    searching: '正在搜索蓝牙设备',
    printing: '正在打印…',
    paper: '每行字数',
    share_pdf: '分享 PDF',
  },
} as const satisfies Record<'en' | 'zh', Record<PrinterTrouble, string> & Record<string, string>>;

/**
 * Looks up the language at each call, so a result kept in a constant would not follow a later
 * change of language.
 */
export const printerText = (key: keyof (typeof own)['en']): string => inCurrentLanguage(own)[key];

/** Names each reason once. */
export const troubleText = (error: unknown): string =>
  error instanceof PrinterErrors
    ? [...new Set(error.errors.map(troubleText))].join('\n\n')
    : printerText(error instanceof PrinterError ? error.trouble : 'failed');
