import { ownTexts } from '@/foundation/texts/ownTexts';

/** How a customer can pay a salesperson with a document. The company can rename them under `key`. */
export const METHODS = [
  { key: 'payment_selection_cash', stored: 'Cash' },
  { key: 'payment_selection_wirepayment', stored: 'Wire payment' },
  { key: 'payment_selection_card_instalment', stored: 'Card Instalment' },
] as const;

export type Method = (typeof METHODS)[number]['stored'];

export const methodName = ownTexts({
  en: { Cash: 'CASH', 'Wire payment': 'WIRE PAYMENT', 'Card Instalment': 'CARD INSTALMENT' },
  zh: { Cash: '现金', 'Wire payment': '银行转账', 'Card Instalment': '信用卡分期' },
});
