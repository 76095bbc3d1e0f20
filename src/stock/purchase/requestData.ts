/*
 * Reads and changes purchase requests in the phone's store. A request in hand is known by its
 * reserved number; until its first change it is only a blank object built on each read, and the
 * first change or line stores it. Lines are found by a key computed from request id and product
 * code, so a caller can change or delete one without searching for it. Releasing the number
 * separates a finished request from the next.
 */
import { KEY_PURCHASE_REQ_ID } from '@/foundation/constants/keys';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { purchaseRequestId } from '@/foundation/helper/ids';
import { releaseNumber, reservedNumber } from '@/storage/access/reservedNumber';
import { among } from '@/storage/engine/conditions';
import { usualWarehouseCode } from '@/storage/readers/ownWarehouses';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** A purchase request is stored from its first change on, with one line per product. */

export type PurchaseRequest = Row<'purchase_request_coll'>;
type RequestLine = Row<'purchase_request_coll_dtl'>;

/**
 * Stands for a location not chosen yet. The entry screen doesn't count a request with it as
 * complete.
 */
export const NO_PLACE = '-';

/** The states of a request on this phone. */
export const DOC_STATUS = { entered: 0, draft: 1 } as const;

export const requestInHand = (db: CompanyStore, owner: number): string =>
  reservedNumber(db, owner, KEY_PURCHASE_REQ_ID, () => purchaseRequestId(owner), 'purchase_request_coll');

/** The next request gets a new number. */
export const letGoOfRequest = (db: CompanyStore, doc_id: string): void =>
  releaseNumber(db, KEY_PURCHASE_REQ_ID, doc_id);

/**
 * Writes nothing. An empty warehouse code also becomes `NO_PLACE`, because `||` is used rather
 * than `??`.
 */
const blankRequest = (db: CompanyStore, owner: number, doc_id: string): PurchaseRequest => ({
  doc_id,
  doc_date: getFormattedDate(),
  delivery_date: getFormattedDate(),
  doc_remark: '',
  salesperson_id: owner,
  shipping_address1: null,
  shipping_address2: null,
  shipping_address3: null,
  shipping_address4: null,
  shipping_city: null,
  shipping_state: null,
  shipping_phone: null,
  cancel_status: 0,
  doc_status: DOC_STATUS.entered,
  location: usualWarehouseCode(db) || NO_PLACE,
  items: [],
});

/** The stored request, or a blank one. */
export const createOrGetDocument = (db: CompanyStore, owner: number, doc_id: string): PurchaseRequest =>
  db.get('purchase_request_coll', doc_id) ?? blankRequest(db, owner, doc_id);

export const changeRequest = (
  db: CompanyStore,
  request: PurchaseRequest,
  change: Partial<Omit<PurchaseRequest, 'doc_id'>>,
): void => {
  // If the request is stored already, only its id and the changed fields are written, so an
  // outdated copy held by a screen can't overwrite newer fields. This relies on `upsert` leaving
  // fields that aren't given as they are. Otherwise the whole blank is written together with the
  // change.
  const stored = db.get('purchase_request_coll', request.doc_id);
  db.upsert('purchase_request_coll', { ...(stored ? { doc_id: stored.doc_id } : request), ...change });
};

/** The line's key. Encoded as UTF-8 first, since `btoa` fails on codes with Chinese characters. */
export const createRandomId = (doc_id: string, product_code: string): string =>
  btoa(String.fromCharCode(...new TextEncoder().encode(doc_id + product_code)));

type RequestedProduct = Pick<
  Product,
  'product_code' | 'product_name' | 'product_desc' | 'product_remark' | 'search_uom'
>;

/** Creates the product's line, or changes its quantity. */
export const createOrGetDocumentItem = (
  db: CompanyStore,
  { doc_id, ...request }: PurchaseRequest,
  product: RequestedProduct,
  quantity: number,
): void =>
  db.write(() => {
    const random_id = createRandomId(doc_id, product.product_code);
    const lines = db.get('purchase_request_coll', doc_id)?.items ?? [];
    if (lines.some((line) => line.random_id === random_id)) {
      // Sets the quantity and doesn't add to it: 3 and then 5 of the same product leave one line
      // with 5. The copied product texts stay as they were when the line was created.
      db.from('purchase_request_coll_dtl').where({ random_id }).update({ quantity });
      return;
    }
    const { product_code, product_name, product_desc, product_remark, search_uom } = product;
    const copied = { product_code, product_name, product_desc, product_remark };
    const line = { ...copied, random_id, quantity, unit_uom: search_uom ?? '', salesperson_remark: '' };
    // Appends to the lines just read from the store, not to those of the request passed in, which
    // may be older.
    changeRequest(db, { doc_id, ...request }, { items: [...lines, line] });
  });

export const deleteRequestLine = (db: CompanyStore, random_id: string): void => {
  db.from('purchase_request_coll_dtl').where({ random_id }).delete();
};

interface ShownLine {
  readonly line: RequestLine;
  readonly product: Product;
}

/** Lines whose product is unknown to the phone aren't shown, but are sent. */
export const getDocumentItems = (db: CompanyStore, lines: readonly RequestLine[]): ShownLine[] => {
  // Lines without a product code drop out here, and one query then fetches the products of all the
  // others.
  const codes = lines.flatMap(({ product_code }) => product_code ?? []);
  const products = db.from('product_table').where(among('product_code', codes)).all();
  const byCode = new Map(products.map((product) => [product.product_code, product]));
  // Goes through the lines rather than the products, so the result keeps the order of the lines.
  return lines.flatMap((line) => {
    const product = byCode.get(line.product_code ?? '');
    return product ? { line, product } : [];
  });
};
