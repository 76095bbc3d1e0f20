import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { v3db_onProductBarcodeScan } from '@/documents/scan/scanLookups';
import { ORDER_CUSTCODE } from '@/foundation/constants/keys';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { clearFlags, flags } from '@/foundation/state/flags';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import {
  v3db_getCartOrOrderRecordPerCode,
  v3db_insertIntoOrderCartAfterScan,
  v3db_insertIntoOrderCartFromModalList,
  v3db_insertIntoOrderItemAfterScan,
  v3db_insertIntoOrderItemFromModalList,
  v3db_insertPkgIntoOrderAfterScan,
  v3db_insertPkgIntoOrderCartAfterScan,
} from './scannedGoods';

const updated_at = new Date();
const product = (product_code: string, search_price: number, QR_code = '', product_status = 1) => ({
  product_code,
  product_name: `${product_code} name`,
  product_remark: '',
  product_status,
  search_price,
  search_uom: 'PCS',
  QR_code,
  updated_at,
});

const detail = (
  dtl_id: number,
  dtl_code: string,
  dtl_qty: number,
  dtl_unit_price: number,
  dtl_total = dtl_qty * dtl_unit_price,
  dtl_status = 1,
) => ({
  dtl_id,
  dtl_code,
  dtl_parent: 'SET',
  dtl_name: dtl_code,
  dtl_qty,
  dtl_unit_price,
  dtl_total,
  dtl_status,
  dtl_uom: 'BOX',
});

const cart = () => companyDB().from('order_cart_table').all();
const documentLines = () => companyDB().get('order_table', 'SO-1')?.items ?? [];
const total = () => companyDB().get('order_table', 'SO-1')?.grand_total;

/** Handles a code like the scanning screen does if it has a single match. */
const scan = (code: string, documentId = '') => {
  const found = v3db_onProductBarcodeScan(code, documentId, 'sales');
  if (found.type === '-1') return;
  const { data, existing } = found;
  const line = { ...existing, quantity: (existing.quantity ?? 0) + 1 };
  if ('product_code' in data) {
    if (documentId) v3db_insertIntoOrderItemAfterScan(data, documentId, line);
    else v3db_insertIntoOrderCartAfterScan(data, 'sales', line);
  } else if ('pkg_code' in data) {
    if (documentId) v3db_insertPkgIntoOrderAfterScan(code, documentId, line);
    else v3db_insertPkgIntoOrderCartAfterScan(code, 'sales', line);
  }
};

describe('a barcode scan', () => {
  beforeEach(async () => {
    await openEmptyCompany();
    await storePref('salesperson_id', '7');
    setDocumentType('sales');
    await storePref(ORDER_CUSTCODE, 'C1');
    flags.app_barcode_scan_pkg = '1';
    await withCompanyDB((db) => {
      db.upsert('product_table', [
        product('TEA', 10, '111'),
        product('RICE', 30),
        product('OLD', 5, '111', 0),
        { ...product('MILK', 4), sst_amount: 10 },
      ]);
      db.upsert('product_package', {
        pkg_id: 1,
        pkg_code: 'SET',
        pkg_name: 'Breakfast',
        pkg_status: 1,
        pkg_qrcode: '999',
        pkg_dtl: [
          // One member with its own total, one that is no longer sold, and one that is inactive.
          detail(1, 'TEA', 2, 10, 18),
          detail(2, 'OLD', 1, 5),
          detail(3, 'MILK', 3, 4),
          detail(4, 'RICE', 1, 30, 30, 0),
        ],
      });
      db.upsert('order_table', {
        random_id: '1',
        order_id: 'SO-1',
        order_date: '2026-03-05 09:30',
        order_remark: '',
        order_status: 0,
        salesperson_id: 7,
        doc_type: 'sales',
      });
    }, undefined);
  });

  afterEach(() => {
    clearFlags();
  });

  it('finds products by barcode, serial number or unit, and packages last', () => {
    const db = companyDB();
    db.upsert('product_serial_no', {
      unique_key: 'S',
      product_code: 'TEA',
      serial_no: '222',
      active_status: 1,
    });
    db.upsert('product_uom_price_table', {
      product_uom_price_id: 1,
      product_code: 'RICE',
      product_uom_rate: 1,
      product_std_price: 1,
      product_min_price: 1,
      QR_code: '222',
      active_status: 1,
      updated_at,
    });
    const codes = (code: string) => {
      const found = v3db_onProductBarcodeScan(code, '', 'sales');
      return [
        found.type,
        ...found.list.map((row) => ('product_code' in row ? row.product_code : row.pkg_code)),
      ];
    };
    expect(codes('111')).toEqual(['product_table', 'TEA']);
    expect(codes('222')).toEqual(['product_table', 'TEA', 'RICE']);
    expect(v3db_onProductBarcodeScan('222', '', 'sales').serial_no).toMatchObject({
      TEA: { serial_no: '222' },
    });
    expect(codes('SET')).toEqual(['product_package', 'SET']);
    expect(codes('999')).toEqual(['-1']);
    flags.app_barcode_scan_serial_remark = '1';
    flags.app_barcode_scan_pkg = '0';
    expect(codes('222')).toEqual(['product_table', 'RICE']);
    expect(codes('SET')).toEqual(['-1']);
  });

  it('adds to the existing cart line and keeps its position and remark', () => {
    scan('111');
    companyDB().from('order_cart_table').update({ salesperson_remark: 'cold', random_id: 5, discount_1: 10 });
    scan('111');
    expect(cart()).toHaveLength(1);
    expect(cart()[0]).toMatchObject({
      cust_code: 'C1',
      salesperson_id: 7,
      doc_type: 'sales',
      quantity: 2,
      unit_price: 10,
      sub_total: 20,
      discount_1: 0,
      random_id: 5,
      salesperson_remark: 'cold',
    });
  });

  it.each([
    ['of another salesperson', { salesperson_id: 8 }],
    ['with returned goods', { is_return: true }],
    ['with exchanged goods', { is_exchange: true }],
    ['of a group with the same code', { parent: 'GROUP' }],
    ['of another document type', { doc_type: 'invoice' }],
  ])("doesn't change a line %s", (_what, change) => {
    scan('111');
    companyDB().from('order_cart_table').update(change);
    scan('111');
    expect(cart().map((line) => line.quantity)).toEqual([1, 1]);
  });

  it('updates the lines and totals of a saved document', () => {
    scan('111', 'SO-1');
    scan('111', 'SO-1');
    expect(documentLines()).toHaveLength(1);
    expect([documentLines()[0]?.quantity, total()]).toEqual([2, 20]);
    const line = { ...v3db_getCartOrOrderRecordPerCode('TEA', 'SO-1', 'sales').data };
    const listed = { cart_id: line.id, unit_price: 10, unit_uom: 'PCS', product_code: 'TEA' };
    v3db_insertIntoOrderItemFromModalList(
      { ...listed, product_name: '', product_remark: '', quantity: 0 },
      'SO-1',
    );
    expect([documentLines()[0]?.status, total()]).toEqual([1, 0]);
    scan('111', 'SO-1');
    expect([documentLines().length, total()]).toEqual([2, 10]);
    expect(v3db_insertIntoOrderItemAfterScan(product('TEA', 10), 'SO-9')).toBe(false);
    expect(companyDB().from('order_item_table').count()).toBe(2);
  });

  it.each(['', 'SO-1'])('adds a package with its active members (document "%s")', (documentId) => {
    scan('SET', documentId);
    scan('SET', documentId);
    const lines = documentId ? documentLines() : cart();
    expect(lines).toHaveLength(1);
    expect(lines[0]).toMatchObject({
      quantity: 2,
      unit_price: 30,
      sub_total: 60,
      unit_uom: 'BOX',
      parent: 'PACKAGE',
    });
    expect(lines[0]?.children.map((child) => [child.child_code, child.child_qty, child.child_total])).toEqual(
      [
        ['TEA', 2, 18],
        ['MILK', 3, 12],
      ],
    );
    expect(companyDB().from('order_cart_child').count()).toBe(2);
    if (documentId)
      expect(companyDB().get('order_table', 'SO-1')).toMatchObject({
        grand_total: 60,
        grand_total_tax: 62.4,
      });
  });

  it.each(['', 'SO-1'])('adds a package completely or not at all (document "%s")', (documentId) => {
    scan('SET', documentId);
    companyDB().from('product_package_dtl').update({ dtl_total: Number.MAX_VALUE });
    scan('SET', documentId);
    const [line] = documentId ? documentLines() : cart();
    expect([line?.quantity, line?.children.length]).toEqual([1, 2]);
  });

  it('assigns unique ids to lines added in the same millisecond', () => {
    for (const code of ['TEA', 'RICE', 'MILK']) v3db_insertIntoOrderCartAfterScan(product(code, 1), 'sales');
    expect(cart()).toHaveLength(3);
  });

  it('includes the company tax and prices cut goods by length', () => {
    flags.app_sst_percent = '6';
    scan('111');
    expect(cart()[0]?.sub_total).toBe(10.6);
    companyDB().from('order_cart_table').update({ unit_length: '{"formatted":"2\'","converted":"2.00"}' });
    scan('111');
    expect(cart()[0]).toMatchObject({ quantity: 2, sub_total: 42.4 });
  });

  it('changes a quantity in the list and keeps the discount', () => {
    flags.discount = '1';
    scan('111');
    companyDB().from('order_cart_table').update({ discount_1: 10, serial_no: 'X' });
    const [line] = cart();
    if (!line) throw new Error('no line');
    v3db_insertIntoOrderCartFromModalList({ ...line, quantity: 3 }, 'sales');
    expect(cart()[0]).toMatchObject({ quantity: 3, sub_total: 27, discount_1: 10, serial_no: 'X' });
    v3db_insertIntoOrderCartFromModalList({ ...line, quantity: 0 }, 'sales');
    expect(cart()).toEqual([]);
  });
});
