import { lineLimitMessage } from '@/documents/lines/lineLimitMessage';
import { serialOf } from '@/documents/lines/lineRecords';
import { sellsSimply } from '@/documents/lines/sameLine';
import { openDocument } from '@/documents/openDocument';
import { putScanned } from '@/documents/scan/scanInserts';
import { type ScanMatch, v3db_onProductBarcodeScan } from '@/documents/scan/scanLookups';
import type { SameLine, WorkingDocument } from '@/documents/workingDocument';
import { EMPTY, NOT_EXIST } from '@/foundation/constants/values';
import { sumQuantities } from '@/foundation/helper/numbers';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { searchProductOnline } from '@/server/pages/products';
import { watchWork } from '@/server/watchWork';
import { insertNetworkItems } from '@/server/writers/products';
import { companyDB } from '@/storage/files/companyDB';

/** Applies scanned codes to the document being entered. */

export interface ScannedInto {
  readonly documentType: string;
  /** The id of a saved document; undefined for a new one. */
  readonly documentId?: string;
}

export type Goods = ScanMatch['data'];

export const codeOf = (goods: Goods): string =>
  ('pkg_code' in goods ? goods.pkg_code : goods.product_code) ?? EMPTY;

export const nameOf = (goods: Goods): string =>
  ('pkg_code' in goods ? goods.pkg_name : goods.product_name) ?? EMPTY;

/** Finds the code in the local data. */
export const findGoods = (code: string, { documentId, documentType }: ScannedInto): ScanMatch | undefined => {
  const found = v3db_onProductBarcodeScan(code, documentId, documentType);
  if (found.type === NOT_EXIST) return undefined;
  // A product is found once for each of its units with this barcode; keep one of them.
  const list = [...new Map(found.list.map((goods) => [codeOf(goods), goods])).values()];
  return { ...found, list };
};

/** Searches for the code online and stores the results, so that they are found locally. */
export const fetchGoods = async (code: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const sent = await searchProductOnline(code, { qr_code: true });
  if (isStillAtWork()) await insertNetworkItems(sent);
};

const documentOf = ({ documentId, documentType }: ScannedInto): WorkingDocument | undefined =>
  openDocument(companyDB(), documentType, documentId);

/** Returns the reason if the document rejects the goods. */
const write = (
  into: ScannedInto,
  goods: Goods,
  line: Partial<SameLine>,
  serial: string,
): string | undefined => {
  const document = documentOf(into);
  const refusal = document && !line.id ? lineLimitMessage(document) : undefined;
  if (refusal) return refusal;
  const isWritten = putScanned(companyDB(), document, goods, line, serial);
  return isWritten ? undefined : currentLanguage.language().err_msg;
};

/** The serial number that was scanned, in the form that lines store. */
const scannedSerial = ({ serial_no }: ScanMatch, goods: Goods): string => {
  const serial = serial_no[codeOf(goods)];
  return serial ? JSON.stringify(serial) : EMPTY;
};

/** A line has one serial number, so goods with another one can't join it. */
const lineWith = (serial: string, goods: Goods, into: ScannedInto): SameLine | undefined =>
  documentOf(into)?.lineOf(codeOf(goods), 'pkg_code' in goods, serial);

/** Changes the quantity of one of several matching products. Returns the reason if that fails. */
export const addSome = (
  into: ScannedInto,
  found: ScanMatch,
  goods: Goods,
  difference: number,
): string | undefined => {
  const serial_no = scannedSerial(found, goods);
  const line = lineWith(serialOf({ serial_no }), goods, into);
  const quantity = (line?.quantity ?? 0) + difference;
  return write(into, goods, { id: line?.id, quantity }, serial_no);
};

export const addOne = (into: ScannedInto, found: ScanMatch): string | undefined =>
  addSome(into, found, found.data, 1);

/** The line of the piece that was just added. It has no remark yet. */
export const lineToNote = (into: ScannedInto, goods: Goods): SameLine | undefined =>
  lineWith(EMPTY, goods, into);

/** Stores a scanned text on the line: a serial number, batch or storage location. */
export const noteRemark = (
  into: ScannedInto,
  goods: Goods,
  line: SameLine | undefined,
  remark: string,
): string | undefined => {
  const owner = 'pkg_code' in goods ? {} : { product_code: goods.product_code };
  const text = JSON.stringify({ serial_no: remark, ...owner, batch_no: EMPTY, wh_code: EMPTY });
  return write(into, goods, line ?? {}, text);
};

const SAME = [
  ...(['product_code', 'unit_uom', 'unit_length', 'unit_price'] as const),
  ...(['discount_1', 'discount_2', 'discount_3', 'mix_discount'] as const),
];

/** Many pieces can be of one batch or from one location, so the line joins another one with the same remark. */
export const joinRemark = (into: ScannedInto, goods: Goods, noted: SameLine | undefined): void => {
  const document = documentOf(into);
  const line = noted && document?.line(noted.id);
  if (!document || !line) return;
  const other = document
    .lines()
    .find(
      (one) =>
        one.cart_id !== line.cart_id &&
        sellsSimply(one, 'pkg_code' in goods) &&
        serialOf(one) === serialOf(line) &&
        SAME.every((field) => (one[field] || 0) === (line[field] || 0)),
    );
  if (!other) return;
  const quantity = sumQuantities([other.quantity, line.quantity]);
  if (document.setQuantity(other.cart_id, quantity)) document.remove(line.cart_id);
};
