/*
 * Provides the wording of error pages, failed entries and the problem report in the current
 * language.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** Texts for errors of the app and missing replies from the back office. */
const texts = {
  en: {
    page: 'This page can’t be shown',
    kept: 'What you entered before is kept. Try again, or go on with another page.',
    row: 'This entry can’t be shown',
    noAnswer: 'The back office didn’t answer. Check the connection and try again.',
    report: 'Problem report',
    forSupport: 'Recent errors, to send to support',
    nothing: 'No recent errors.',
    copy: 'Copy',
    copied: 'The report is copied.',
  },
  zh: {
    page: '无法显示此页面',
    kept: '您之前输入的内容已保留。请重试，或使用其他页面。',
    row: '无法显示此条目',
    noAnswer: '公司后台没有回应。请检查网络后重试。',
    report: '问题报告',
    forSupport: '最近的错误，可发送给技术支持',
    nothing: '最近没有错误。',
    copy: '复制',
    copied: '报告已复制。',
  },
} as const;

/**
 * A function and not a constant, so that the language is chosen at each call. Callers get the
 * whole set and pick a text by its key, which must exist in both languages.
 */
export const errorTexts = () => inCurrentLanguage(texts);
