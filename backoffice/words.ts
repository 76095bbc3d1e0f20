import { officeTime } from './data/clock';

/** The texts of the office's pages in English and Chinese. */

export type Language = 'en' | 'zh';

/** Reads the Accept-Language header, which lists the preferred language first. */
export const languageOf = (accepted: string | undefined): Language =>
  /^zh\b/i.test(accepted ?? '') ? 'zh' : 'en';

const CHINESE = {
  'Nothing transferred yet': '尚未发送任何记录',
  'What you transfer appears here.': '您发送后，记录会显示在这里。',
  'No orders yet': '还没有订单',
  'Your orders appear here.': '您的订单会显示在这里。',
  'All orders': '所有订单',
  Ordered: '已下单',
  'Waiting for payment or approval': '等待付款或批准',
  'Everything is in stock': '所有产品都有库存',
  'Products that run out appear here.': '缺货的产品会显示在这里。',
  'Document not found': '找不到此文件',
  'It may have been deleted at the office.': '公司后台可能已删除。',
  Cancelled: '已取消',
  Transferred: '已发送',
  'Draft at the office': '公司后台有草稿',
  'Items: @count': '产品数：@count',
  'Out of stock': '缺货',
  Delivered: '已送达',
  'On the way': '送货途中',
  Packed: '已包装',
  From: '从',
  To: '到',
  Distance: '距离',
  Duration: '时间',
  Cost: '费用',
  'To pay': '应付金额',
  Paid: '已付款',
  'Not paid: there is no connection.': '没有付款：网络未连接。',
  'You can close this page.': '您可以关闭此页面。',
  'Pay now': '立即付款',
  'Pay without telling the app': '付款但不通知应用',
  Cancel: '取消',
  Sign: '签名',
  'Thank you': '谢谢',
} as const;

export type Word = keyof typeof CHINESE;

/** Returns a text, with "@name" replaced by its value. */
export const say = (language: Language, word: Word, values: Record<string, unknown> = {}): string =>
  Object.entries(values).reduce<string>(
    (text, [name, value]) => text.replace(`@${name}`, String(value)),
    language === 'zh' ? CHINESE[word] : word,
  );

/** Returns an amount like "RM1,274.60". */
export const amountOf = (value: unknown): string =>
  `RM${(Number(value) || 0).toLocaleString('en', { minimumFractionDigits: 2, maximumFractionDigits: 2 })}`;

const two = (number: number) => String(number).padStart(2, '0');

/**
 * Returns a date like "05 Mar 2027 09:07PM" or "2027年3月5日 21:07", as in the app. Without a time, only the
 * date.
 */
export function shownDate(language: Language, value: unknown): string {
  const text = String(value ?? '');
  const local = text.endsWith('Z') ? officeTime(Date.parse(text)) : text;
  const [year = 0, month = 0, day = 0, hour, minute = 0] = local.match(/\d+/g)?.map(Number) ?? [];
  if (!day) return '';
  if (language === 'zh') {
    return `${year}年${month}月${day}日${hour === undefined ? '' : ` ${two(hour)}:${two(minute)}`}`;
  }
  const name = new Date(Date.UTC(year, month - 1)).toLocaleString('en', { month: 'short', timeZone: 'UTC' });
  const time = hour === undefined ? '' : ` ${two(hour % 12 || 12)}:${two(minute)}${hour < 12 ? 'AM' : 'PM'}`;
  return `${two(day)} ${name} ${year}${time}`;
}
