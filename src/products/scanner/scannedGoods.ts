import { whyFull } from '@/documents/lines/lineLimit';
import { openDocument } from '@/documents/openDocument';
import { putScanned } from '@/documents/scan/scanInserts';
import { type ScanMatch, v3db_onProductBarcodeScan } from '@/documents/scan/scanLookups';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import { EMPTY, NOT_EXIST } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { searchProductOnline } from '@/server/pages/products';
import { watchWork } from '@/server/watchWork';
import { insertNetworkItems } from '@/server/writers/products';
import { companyDB } from '@/storage/files/companyDB';

/** What scanned codes do to the document that is being entered. */

export interface ScannedInto {
  readonly documentType: string;
  /** Of a saved document; nothing for a new one. */
  readonly documentId?: string;
}

/** A product or a package. */
export type Goods = ScanMatch['data'];

export const codeOf = (goods: Goods): string =>
  ('pkg_code' in goods ? goods.pkg_code : goods.product_code) ?? EMPTY;

export const nameOf = (goods: Goods): string =>
  ('pkg_code' in goods ? goods.pkg_name : goods.product_name) ?? EMPTY;

/** What this device knows under the code. */
export const findGoods = (code: string, { documentId, documentType }: ScannedInto): ScanMatch | undefined => {
  const found = v3db_onProductBarcodeScan(code, documentId, documentType);
  if (found.type === NOT_EXIST) return undefined;
  // A product is behind each of its units that bears the code.
  const list = [...new Map(found.list.map((goods) => [codeOf(goods), goods])).values()];
  return { ...found, list };
};

/** Asks the office for the code and keeps what it knows, so that this device finds it too. */
export const fetchGoods = async (code: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const sent = await searchProductOnline(code, { qr_code: true });
  if (isStillAtWork()) await insertNetworkItems(sent);
};

const documentOf = ({ documentId, documentType }: ScannedInto): WorkingDocument | undefined =>
  openDocument(companyDB(), documentType, documentId);

/** Answers why the goods couldn't be written, if so. */
const write = (
  into: ScannedInto,
  goods: Goods,
  line: Partial<SameLine>,
  serial: string,
): string | undefined => {
  const document = documentOf(into);
  const refusal = document && !line.id ? whyFull(document) : undefined;
  if (refusal) return refusal;
  const isWritten = putScanned(companyDB(), document, goods, line, serial);
  return isWritten ? undefined : currentLanguage.language().err_msg;
};

/** The serial number by which the goods were found, as their line keeps it. */
const serialOf = ({ serial_no }: ScanMatch, goods: Goods): string => {
  const serial = serial_no[codeOf(goods)];
  return serial ? JSON.stringify(serial) : EMPTY;
};

/** One more of what the code means. Answers why it couldn't be added, if so. */
export const addOne = (into: ScannedInto, found: ScanMatch): string | undefined => {
  const { data, existing } = found;
  return write(into, data, { ...existing, quantity: (existing.quantity ?? 0) + 1 }, serialOf(found, data));
};

const lineOf = (goods: Goods, into: ScannedInto): SameLine | undefined =>
  documentOf(into)?.lineOf(codeOf(goods), 'pkg_code' in goods);

/** So many more, or less, of one of the goods that the code may mean. */
export const addSome = (
  into: ScannedInto,
  found: ScanMatch,
  goods: Goods,
  difference: number,
): string | undefined => {
  const line = lineOf(goods, into);
  const quantity = (line?.quantity ?? 0) + difference;
  return write(into, goods, { id: line?.id, quantity }, serialOf(found, goods));
};

/** Gives the goods' line a scanned text: a serial number, a batch, a place in the store. */
export const noteRemark = (into: ScannedInto, goods: Goods, remark: string): string | undefined => {
  const owner = 'pkg_code' in goods ? {} : { product_code: goods.product_code };
  const text = JSON.stringify({ serial_no: remark, ...owner, batch_no: EMPTY, wh_code: EMPTY });
  return write(into, goods, lineOf(goods, into) ?? {}, text);
};
