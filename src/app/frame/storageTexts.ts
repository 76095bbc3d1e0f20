/*
 * Holds the wording of the storage gate in English and Chinese, and hands out the set for the
 * current language.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

const texts = {
  en: {
    elsewhereTitle: 'Ventora is open in another window',
    elsewhere: 'Continue there, or close that window; this one then opens automatically.',
    refusedTitle: 'Ventora can’t save anything here',
    refused:
      'This browser keeps no data for this page, so your work would be lost. Leave the private window, or allow site data in the browser’s settings, then try again.',
    again: 'Try again',
  },
  zh: {
    elsewhereTitle: 'Ventora 已在另一个窗口打开',
    elsewhere: '请在该窗口继续操作；关闭该窗口后，此窗口会自动打开。',
    refusedTitle: 'Ventora 无法在此保存数据',
    refused:
      '此浏览器不为本页面保存数据，您的工作会丢失。请退出无痕窗口，或在浏览器设置中允许网站数据，然后重试。',
    again: '重试',
  },
} as const;

/**
 * A function and not a constant, so that the language is looked up at each call, which the gate
 * makes while rendering.
 */
export const storageTexts = () => inCurrentLanguage(texts);
