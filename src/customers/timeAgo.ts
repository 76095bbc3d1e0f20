/*
 * Words the time since a date in Chinese or, for other languages, in English.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * Must stay sorted from largest to smallest, since the first unit that fits is taken. Months count
 * as 30 days, so 364 days give "12 months ago".
 */
const UNITS = [
  { size: 365 * DAY, en: 'year', zh: '年' },
  { size: 30 * DAY, en: 'month', zh: '个月' },
  { size: DAY, en: 'day', zh: '天' },
  { size: HOUR, en: 'hour', zh: '小时' },
  { size: MINUTE, en: 'minute', zh: '分钟' },
] as const;

/** Such as "2 days ago", in the largest unit that fits. */
export const timeAgo = (date: Date, now = new Date()): string => {
  const isChinese = currentLanguage.getLang() === 'zh';
  const passed = now.getTime() - date.getTime();
  const unit = UNITS.find(({ size }) => passed >= size);
  // Reached below one minute, and also for dates after `now`.
  if (!unit) return isChinese ? '刚刚' : 'just now';
  const count = Math.floor(passed / unit.size);
  return isChinese ? `${count}${unit.zh}前` : `${count} ${unit.en}${count === 1 ? '' : 's'} ago`;
};
