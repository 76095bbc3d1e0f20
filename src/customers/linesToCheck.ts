import type { Emptied } from '@/documents/lines/fitToCustomer';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell, tellMissing } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { chooseInvoice, orderOf } from '@/navigation/cartRoutes';
import { linesAtOtherPrices } from '@/products/entry/otherPrices';
import type { CompanyStore } from '@/storage/schema/tables';

/** The lines that the user should look at after a document got another customer. */

export interface Named {
  readonly product_code?: string | null;
}

const REASONS = {
  en: {
    invoice: 'For @count returns, choose an invoice of @customer.',
    project: 'Removed from @count items: the project of another customer.',
    price: "@count items at other prices than @customer's. Check them before you save.",
  },
  zh: {
    invoice: '请为 @count 项退货选择 @customer 的发票。',
    project: '已从 @count 项产品移除其他客户的项目。',
    price: '有 @count 项产品的价格不是 @customer 的价格，保存前请检查。',
  },
} as const;

type Reason = keyof typeof REASONS.en;

const text = ownTexts<Reason>(REASONS);

const MOST_NAMED = 10;

const paragraph = (reason: Reason, lines: readonly Named[], customer: string): string => {
  const count = lines.length;
  const codes = lines.slice(0, MOST_NAMED).map(({ product_code }) => product_code);
  return `${text(reason, { count, customer })}\n${codes.join(', ')}${count > MOST_NAMED ? ' …' : ''}`;
};

/** Names the lines by reason; "" when there are none. */
export const linesToCheckText = (
  lines: { readonly [Name in Reason]?: readonly Named[] },
  customer: string,
): string =>
  (Object.keys(REASONS.en) as Reason[])
    .flatMap((reason) => {
      const found = lines[reason] ?? [];
      return found.length > 0 ? [paragraph(reason, found, customer)] : [];
    })
    .join('\n\n');

/** Tells the user what to check, then leads to the new customer's invoices if a return needs one. */
export const tellLinesToCheck = (
  db: CompanyStore,
  document: WorkingDocument,
  emptied?: Emptied,
): Promise<void> | undefined => {
  const { cust_code, cust_name } = document.customer();
  const lines = { ...emptied, price: linesAtOtherPrices(db, document) };
  const message = linesToCheckText(lines, cust_name || cust_code);
  if (!message) return undefined;
  const [returned] = emptied?.invoice ?? [];
  if (!returned) return tell(message, 'warning');
  return tellMissing(message, () => chooseInvoice(orderOf(document), returned));
};
