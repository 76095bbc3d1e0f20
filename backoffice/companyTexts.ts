/**
 * The demo companies' own texts, which the app shows as they are: custom fields, job tags, offers. The office
 * stores them in English; a Chinese app receives and sends them in Chinese.
 */

const CHINESE: Record<string, string> = {
  // Visits
  'Result of the visit': '拜访结果',
  'Order taken': '已下单',
  'Nothing needed': '不需要补货',
  Closed: '没有营业',
  Shelf: '货架',
  'Metres of shelf': '货架长度（米）',
  'Shelf, small shop': '小店货架',
  SERVICE: '维修',
  FILTER: '滤网',
  LEAK: '漏水',
  NOISE: '噪音',
  SITE: '现场',
  LIFT: '电梯',
  PARKING: '停车',
  'Chiller does not cool': '冷藏柜不冷',
  'New shelf display': '布置新货架',
  'Coffee machine service': '保养咖啡机',
  'Collect empty crates': '回收空箱',

  // Photos
  SHELF: '货架',
  DELIVERY: '送货',
  DAMAGE: '损坏',
  PAYMENT: '付款',

  // Credit terms
  '7 DAYS': '7 天',
  '14 DAYS': '14 天',
  '30 DAYS': '30 天',
  '45 DAYS': '45 天',
  '60 DAYS': '60 天',

  // Documents
  'Payment by': '付款方式',
  'In cash': '现金',
  'Bank transfer': '银行转账',
  'By cheque': '支票',
  'Customer reference': '客户参考',
  'Purchase order number': '采购订单编号',
  'Deliver first': '优先送货',
  'Call before delivery': '送货前先致电',
  'Deliver before 11 am': '上午 11 点前送货',
  'FREE OF CHARGE': '免费赠送',
  'REPLACE DAMAGED GOODS': '更换损坏的产品',
  'NEW PRICE FROM NEXT MONTH': '下个月起调整价格',

  // Products and prices
  Beverages: '饮料',
  'Coffee & Tea': '咖啡与茶',
  'Cold drinks': '冷饮',
  'Biscuits & Snacks': '饼干与零食',
  'Rice & Noodles': '米和面',
  'Sauces & Spices': '酱料与香料',
  'Canned Food': '罐头食品',
  Household: '家庭用品',
  'Hot drinks': '热饮',
  'Packet drinks': '包装饮料',
  Biscuits: '饼干',
  Crackers: '脆饼',
  Rice: '米',
  Noodles: '面',
  'Soy sauce': '酱油',
  'Bottled sauces': '瓶装酱料',
  'Cooking oil': '食油',
  Cleaning: '清洁用品',
  'Canned fish': '鱼罐头',
  'Canned milk': '罐装牛奶',
  brand: '品牌',
  Brand: '产品品牌',
  'shelf life': '保质期',
  'Shelf life': '保质期',
  '6 months': '6 个月',
  '12 months': '12 个月',
  '18 months': '18 个月',
  '24 months': '24 个月',
  Wholesale: '批发价',
  'Wholesale from 12': '批发价，12 起',
  'Wholesale from 48': '批发价，48 起',
  Restaurants: '餐饮价',
  'Offer of the month': '本月优惠',
  Clearance: '清仓价',
  'Agreed price': '协议价',
  Assorted: '混搭价',

  // Offers
  'Festive season deals': '佳节优惠',
  'Stock up early and save': '提早备货更省钱',
  'Buy one item': '买一种产品',
  'Buy all, choose your gift': '全部购买，自选赠品',
  'Buy any, one gift': '任选购买，送一份赠品',
  'Mix and match': '自由搭配',
  'Cheapest one free': '最便宜的一件免费',
  'Buy two, choose a gift': '买两件，自选赠品',
  'Mix any three': '任选三件',
  'Buy any two, one gift': '任选两件，送一份赠品',
  'One more of the same': '多送一件相同产品',

  // Reports
  "Today's route": '今日路线',
  'Customers and what they owe': '客户及其欠款',
  Balances: '客户余额',
  'What the customers owe, for the receipt printer': '客户欠款，用收据打印机打印',

  // Messages
  'New prices': '价格已更新',
  'Some prices have changed. Download the new ones now.': '部分价格已更改，请立即下载新价格。',
  Download: '下载',

  // Replies
  'The office has a newer one': '公司后台已有更新的版本',
  'Wrong user name or password': '用户名或密码不正确',
  'The old password is wrong': '旧密码不正确',
  'Password changed': '密码已更改',
  'The company name is missing': '缺少公司名称',
};

/** Replaces whole texts in JSON, also in JSON within JSON. */
const replacer = (words: Record<string, string>): ((json: string) => string) => {
  // The first group takes the opening quote with any backslashes before it, and \1 demands the
  // same at the end. So "Closed" matches, and so does \"Closed\" in nested JSON, but "Closed
  // today" doesn't. Property names are quoted as well, so they are replaced too if they equal a
  // text. The texts enter the pattern unescaped: a new one with characters such as ( ) . ? or +
  // would need escaping first.
  const whole = new RegExp(`(\\\\*")(${Object.keys(words).join('|')})\\1`, 'g');
  // Putting the captured quote back on both sides keeps the nesting level, so the JSON stays
  // valid. Unquoted text passes through unchanged.
  return (json) =>
    json.replace(whole, (_, quote: string, word: string) => quote + (words[word] ?? word) + quote);
};

/**
 * Matching is case-sensitive, so "Shelf" and "SHELF" need their own entries.
 */
export const toChinese = replacer(CHINESE);

/**
 * Where two English texts share a translation, the later entry wins: 货架 turns into "SHELF", not
 * "Shelf", and 保质期 into "Shelf life". The order of the table therefore matters when adding a text
 * whose translation is already in use.
 */
export const toEnglish = replacer(
  Object.fromEntries(Object.entries(CHINESE).map(([english, chinese]) => [chinese, english])),
);
