/*
 * Translates the title of a call for display. The keys serve as the English text too, so changing
 * one changes what users see in every language but Chinese.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';

/** The names of calls in the message bar, with their Chinese translations. */
const IN_CHINESE = {
  'App Config': '应用设置',
  'Checkin Info': '签到资料',
  'Checkin Sched': '签到行程',
  'Checkin Sched Log': '签到行程记录',
  'Confirmed Purchase req.': '已确认的采购申请',
  'Current Customer': '客户资料',
  'Customer Overdue Error': '客户逾期资料',
  Module: '设置',
  'Outstanding Invoices for item and debtor': '客户购买此产品的发票',
  'Pending Purchase req.': '待处理的采购申请',
  'Project Info': '项目资料',
  'Purchase req.': '采购申请',
  'Refresh customer': '更新客户',
  'Schedule Info': '行程资料',
  'Stock Category': '产品分类',
  'Stock Info': '产品资料',
  'Stock Search': '产品搜索',
  'Stock Template': '产品模板',
  'Stock items': '产品',
  'UDF Bluetooth Print': '蓝牙打印',
} as const;

/**
 * Comes from the table's keys, so a new title must be added there before calls can use it.
 */
export type CallTitle = keyof typeof IN_CHINESE;

export const titleText = (title: CallTitle): string =>
  currentLanguage.getLang() === 'zh' ? IN_CHINESE[title] : title;
