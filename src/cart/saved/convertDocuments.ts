import { convertDocumentToType } from '@/documents/documentCalls';
import { CASH, CONSIGNMENT, CREDIT, INVOICE, QUOTATION, SALES, YES } from '@/foundation/constants/values';
import { choose, notify, tell } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { type FlagName, flags, isOn } from '@/foundation/state/flags';
import { isDeleted, stopAutomaticSending } from '@/outbox/outboxTable';
import { companyDB } from '@/storage/files/companyDB';
import type { SavedDocument } from './savedDocuments';
import { savedText } from './savedTexts';

const TARGETS = [
  [SALES, 'app_salesorder'],
  [INVOICE, 'app_invoice'],
  [CREDIT, 'app_credit_note'],
  [CONSIGNMENT, 'app_consignment'],
  [QUOTATION, 'app_quotation'],
  [CASH, 'app_cash_sales'],
] as const satisfies readonly (readonly [string, FlagName])[];

/** Asks for a new document type and converts the documents. Returns whether they were converted. */
export const convertDocuments = async (
  documents: readonly SavedDocument[],
  type: string,
): Promise<boolean> => {
  const texts = currentLanguage.language();
  const targets = TARGETS.filter(([target, flag]) => target !== type && isOn(flags[flag]));
  // The back office supports bundles in sales orders only.
  if (targets.length === 0 || documents.some(({ isBundle }) => isBundle)) {
    notify(texts.cant_convert_doc, { tone: 'info' });
    return false;
  }
  const options = targets.map(([target]) => ({ text: savedText(target), target }));
  const chosen = await choose(texts.convert_doc, options);
  if (!chosen) return false;
  const ids = documents.map(({ order_id }) => order_id);
  if ((await convertDocumentToType(ids, chosen.target)) !== YES) {
    tell(texts.order_save_fail, 'danger');
    return false;
  }
  // A delivery order that follows its invoice would otherwise be sent as the sale that it is now.
  const db = companyDB();
  for (const id of ids) {
    if (!isDeleted(db, { kind: 'document', id })) stopAutomaticSending(db, 'document', id);
  }
  notifySaved(savedText('converted', { ids: ids.join(', '), type: chosen.text }));
  return true;
};
