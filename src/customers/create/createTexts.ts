/*
 * Holds the wording for creating a customer, in English and Chinese, and gives it out by key
 * through `createText`. Both languages have the same keys, so a text added to one needs its
 * counterpart in the other. The exported key type follows the function and needs no upkeep of its
 * own.
 */
import { ownTexts } from '@/foundation/texts/ownTexts';

export const createText = ownTexts({
  en: {
    name: 'CUSTOMER NAME *',
    email: 'EMAIL *',
    phone: 'PHONE *',
    limit: 'CREDIT LIMIT',
    term: 'TERM',
    days: 'DAYS',
    billing: 'BILLING ADDRESS',
    shipping: 'SHIPPING ADDRESS',
    same: 'SAME AS BILIING',
    street: 'STREET ADDRESS',
    city: 'CITY',
    state: 'STATE',
    zipcode: 'ZIPCODE',
    country: 'COUNTRY',
    notice:
      'Admin or Accounting Software might need to approve your request before confirming the customer. Approval process might take longer depending on the requested process by your admin.',
    clear: 'CLEAR',
    draft: 'DRAFT',
    created: 'Customer has been created',
    failed: 'Operation failed',
    no_answer:
      'No reply from the office: the customer may or may not have been created. If you try again, the app checks first.',
    is_there: '"@name" is at the office already, with the code @code.',
    done: 'USE THIS CUSTOMER',
    again: 'CREATE ANOTHER',
  },
  zh: {
    name: '客户名称 *',
    email: '电邮 *',
    phone: '电话 *',
    limit: '信用额度',
    term: '付款期限',
    days: '天',
    billing: '账单地址',
    shipping: '送货地址',
    same: '与账单地址相同',
    street: '街道地址',
    city: '城市',
    state: '州属',
    zipcode: '邮编',
    country: '国家',
    notice:
      '管理员或会计系统可能需要先批准您的申请，才能确认该客户。视管理员的流程而定，批准可能需要较长时间。',
    clear: '清除',
    draft: '提交',
    created: '客户已创建',
    failed: '操作失败',
    no_answer: '公司后台没有回应，客户可能已经创建。重试时系统会先查询。',
    is_there: '公司后台已有“@name”，代码为 @code。',
    done: '使用此客户',
    again: '另建一个',
  },
});

/**
 * Taken from the first parameter of `createText`, so code that passes a key on is checked against
 * the same keys.
 */
export type CreateText = Parameters<typeof createText>[0];
