/*
 * Checks the PDF text of a document against worked figures, in the built-in layout, in a back
 * office template and on pages of fixed size. beforeEach saves one order with a plain TEA line and
 * a SET package of two members; tests then change flags, templates or stored rows and render
 * through pdf. That helper reads the order from the store anew unless a document is passed in, so
 * changes to the store have to come before the call.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { v3db_insertPref } from '@/api/preferences';
import { from_store } from '@/documents/loadDocument';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { unescapeHtml } from '@/foundation/helper/html';
import { getPath } from '@/foundation/helper/paths';
import { clearFlags, flags, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { activeCompany } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { PDF_SWITCHES } from '../contentSwitches/pdfSwitches';
import { documentPdf, type PdfRequest } from './documentPdf';

/**
 * Holds what could break the output: characters that need escaping, a placeholder name, the $&
 * pattern that String.replace expands to the match, and a script tag. It must come out letter for
 * letter.
 */
const WRITTEN = 'A<B & Sons @grand_total $& <script>run()</script>';
let db: CompanyStore;
let number: string;

const base64 = (text: string): string => Buffer.from(text).toString('base64');

const serial = { unique_key: 'A1', product_code: 'TEA', serial_no: 'A1', quantity: 1 };

const member = (child_code: string, child_total: number, child_disc_1 = 0) => ({
  child_code,
  child_name: `${child_code} name`,
  child_desc: null,
  child_parent: 'SET',
  child_qty: 2,
  child_unit_price: child_total / 2,
  child_total,
  child_disc_1,
  child_uom: 'PCS',
  child_status: 0,
  child_salesperson_remark: '',
});

beforeEach(async () => {
  clearFlags();
  Object.assign(flags, { apr_has_tax: '1', app_decimal_points: '2' });
  runtime.currency = 'RM';
  db = await openTestCompany();
  db.upsert('product_table', [
    { ...product('TEA'), sst_amount: 6, serial_no: [serial] },
    { ...product('MUG'), sst_amount: 10 },
  ]);
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: WRITTEN });
  for (const [key, value] of Object.entries({ cust_code: 'C1', cust_id: '1' })) v3db_insertPref(key, value);
  const cart = newDocument(db, 'sales');
  cart.put({ ...soldLine('TEA', 3, 33.35), product_name: `绿茶 ${WRITTEN}`, sub_total: 100.05 });
  cart.put({
    ...soldLine('SET', 1, 30),
    sub_total: 30,
    parent: 'PACKAGE',
    children: [member('TEA', 10), member('MUG', 20, 9.8)],
  });
  number = String(await cart.save(HEADER));
  db.upsert('order_table', { order_id: number, cust_code: 'C1' });
});

const load = () => {
  const document = from_store(db, number);
  if (!document) throw new Error('not saved');
  return document;
};

const pdf = async (request: Partial<PdfRequest> = {}) => {
  const source = await documentPdf(db, { document: request.document ?? load(), type: 'sales', ...request });
  // Tags go before entities are decoded; the other way round, the script tag written in a name
  // would be removed as well. Each tag becomes a space to keep neighbouring cells apart.
  const text = source.html.replace(/<style[\s\S]*<\/style>/, '').replace(/<[^>]*>/g, ' ');
  return { ...source, text: unescapeHtml(text).replace(/\s+/g, ' ').trim() };
};

const packageLine = () =>
  db.from('order_item_table').where({ product_code: 'SET' }).pick('order_item_id')[0]?.order_item_id;

/**
 * The template and prod_row are each in Base64, while the extra settings around prod_row are JSON.
 */
const setTemplate = (html: string, extra: object = {}) => {
  db.upsert('setting_table', [
    { module: 'app_udf_pdf', setting: 1, switch: base64(html) },
    { module: 'app_pdf_extra', setting: 1, switch: JSON.stringify(extra) },
  ]);
};

// 100.05 + 6 % and 10 + 6 %, 20 + 10 %
const DUE = '138.65';

describe('the PDF of a document', () => {
  it('ends with the amount due in the built-in layout', async () => {
    const { text, html, fileName } = await pdf();
    expect(fileName).toBe(`${activeCompany().toUpperCase()}-${number}`);
    expect(text).toContain(`Customer Name : ${WRITTEN}`);
    expect(text).toContain(`1 绿茶 ${WRITTEN} 3 PCS RM33.35 RM100.05`);
    expect(text).toMatch(
      /2 SET name TEA name 2 PCS RM5.00 RM10.00 MUG name 2 PCS RM10.00 RM9.80 RM20.00 Net Total/,
    );
    expect(text).toMatch(new RegExp(`Net Total RM130.05 Sales Tax RM8.60 Amount Due RM${DUE} *$`));
    expect(html).not.toContain('<script');
    expect((await pdf({ signature: 'data:,drawn' })).html).toContain('<img src="data:,drawn"');
  });

  it('lists the contents of all packages, not of one', async () => {
    // Two packages double what is in them: TEA goes from 10 to 20, MUG from 20 to 40 and its
    // discount from 9.80 to 19.60. Net is 100.05 + 60 = 160.05.
    savedDocument(db, number)?.put({ quantity: 2, sub_total: 60 }, packageLine());
    expect((await pdf()).text).toContain(
      'SET name TEA name 4 PCS RM5.00 RM20.00 MUG name 4 PCS RM10.00 RM19.60 RM40.00 Net Total RM160.05',
    );
    setTemplate('@product_line|@grand_qty', { prod_row: base64('@quantity @total;') });
    // Totals in this template include tax: 20 + 1.20 and 40 + 4.00 make 65.20 for the packages.
    // The quantity 11 is 3 + 4 + 4, without the packages themselves.
    expect((await pdf()).text).toBe('3 PCS 106.05; 65.20;4 PCS 21.20;4 PCS 44.00;|11');
  });

  it.each([[['c_desc', 'c_sp_remark']], [['c_desc']], [['c_sp_remark']]])(
    'marks free goods once with %s',
    async (shown) => {
      for (const { state, key } of PDF_SWITCHES) deviceStore.set(key, shown.includes(state) ? '1' : '0');
      const free = { ...member('TEA', 0), child_desc: 'FOC', child_salesperson_remark: 'FOC' };
      savedDocument(db, number)?.put({
        ...{ ...soldLine('TEA', 3, 10), sub_total: 30, parent: 'FOC' },
        ...{ isPackage: true, hasFoc: true, children: [free] },
      });
      const gift = { ...member('TEA', 1), child_desc: 'Gift', child_salesperson_remark: 'Gift' };
      savedDocument(db, number)?.put({ ...soldLine('BOX', 1, 1), parent: 'PACKAGE', children: [gift] });
      const { text } = await pdf();
      // FOC appears once with either or both switches on; Gift appears once for each switch, so
      // twice with both.
      expect([text.match(/FOC/g)?.length, text.match(/Gift/g)?.length]).toEqual([1, shown.length]);
    },
  );

  it('sets goods of listed categories apart, also if the list has numbers', async () => {
    db.from('product_table').where({ product_code: 'TEA' }).update({ category_id: 4, product_status: 1 });
    setTemplate('@product_line', { prod_row: base64('@quantity @total;'), group_items: { 1: '4' } });
    expect((await pdf()).text).not.toContain('106.05');
  });

  it('names a mixed discount in either layout', async () => {
    flags.app_mix_discount = '1';
    // The zero step is dropped, so 10%+0+5 prints as 10%+5.
    db.from('order_item_table').where({ product_code: 'TEA' }).update({ mix_discount: '10%+0+5' });
    expect((await pdf()).text).toContain('RM33.35 10%+5 RM100.05');
    setTemplate('@product_line', { prod_row: base64('@discount;') });
    expect((await pdf()).text).toMatch(/^10%\+5;/);
  });

  it('has the same figures in the back office’s template', async () => {
    setTemplate(
      '@customer_name|@product_line|@grand_total|@total_sst|@grand_sst|@grand_qty|@0.project_desc: @0.site|<i cust_fax hidden>a@b.com',
      {
        prod_row: base64('@counter/@_product_name@_child_name/@quantity/@price/@total/@sst_amount;'),
      },
    );
    const project_no = JSON.stringify({ project_desc: 'Mall', project_details: '{"site":"Gate 3"}' });
    db.from('order_item_table').where({ product_code: 'TEA' }).update({ project_no });
    const { text, html } = await pdf();
    expect(text).toBe(
      `${WRITTEN}|1/绿茶 ${WRITTEN}/3 PCS/33.35/106.05/6.00;2/SET name///32.60/2.60;` +
        `/ TEA name /2 PCS/5.00/10.60/0.60;/ MUG name /2 PCS/10.00/22.00/2.00;|RM130.05|RM8.60|RM${DUE}|7|Mall: Gate 3| a@b.com`,
    );
    expect(html).toContain('<i cust_fax hidden>');
  });

  it('carries totals over on pages of fixed size, counts members once, and rounds only the end', async () => {
    Object.assign(flags, { app_fixed_size_pdf: '1', app_bt_rounding: '1' });
    // The usual due of 138.65 is already a multiple of 0.05, so rounding wouldn't show. Now it is
    // 100.02 + 6.00 + 30 + 2.60 = 138.62, which rounds to 138.60.
    db.from('order_item_table')
      .where({ product_code: 'TEA' })
      .update({ unit_price: 33.34, sub_total: 100.02 });
    setTemplate('', { page_break_count: 1 });
    db.upsert('generalInfo_table', {
      id: 0,
      extraHeaderFooter: [
        {
          id: 1,
          doc_type: 'sales',
          pdf_content: base64('@cust_company_name @page_count @fixedBody'),
          pdf_content_row: base64('@index_counter @product_name @quantity @sub_total;'),
          fixed_content_body: base64(
            '@item_rows<p data-incremental_total hidden>@incremental_total</p><p data-last_page_total hidden>= @last_page_total @last_page_qty</p>',
          ),
        },
      ],
    });
    const { text, html } = await pdf();
    // Page 1 carries 106.02 unrounded; only the last page shows 138.60 and the quantity 8, which
    // is 3 + 1 + 2 + 2. The lone = on page 1 remains because pdf strips tags but keeps the text of
    // hidden elements.
    expect(text).toBe(
      `${WRITTEN} 1 / 2 1 TEA name 3 100.02; 106.02 = ${WRITTEN} 2 / 2 2 SET name 1 30.00; TEA name 2 ; MUG name 2 ; = 138.60 8`,
    );
    expect(html.match(/page-break/g)).toHaveLength(1);
    expect(db.get('order_table', number)?.sub_doc_type).toBe('sales');
  });

  it('has amounts without a currency and paths of pictures on pages of fixed size', async () => {
    flags.app_fixed_size_pdf = '1';
    setTemplate('@current_balance|@created_date|@amount|@payment_amount|@unapplied_amount|@TEA|@fixedBody');
    db.upsert('customer_table', { cust_code: 'C1', current_balance: 1234.5, created_date: '2026-03-05' });
    db.upsert('salesperson_payment', {
      payment_id: 'OR-1',
      cust_code: 'C1',
      with_doc_id: number,
      payment_amount: 1300,
    });
    db.upsert('product_table', { ...product('TEA'), search_def_image: '@dir/tea.png' });
    db.upsert('generalInfo_table', {
      id: 0,
      extraHeaderFooter: [
        {
          id: 1,
          doc_type: 'sales',
          pdf_content_row: base64('<img src="@search_def_image">'),
          fixed_content_body: base64('@item_rows<i>@current_time</i><b current_time hidden></b>'),
        },
      ],
    });
    const { text, html } = await pdf();
    expect(text).toMatch(/^1,234\.50\|05\/03\/2026\|1,300\.00\|1300\|\|\| \d\d \w{3} \d{4} \S+$/);
    expect(html).toContain('<b current_time hidden>');
    expect(html).toContain(`<img src="${getPath('@dir/tea.png')}">`);
  });

  it.each([
    ['apr_has_tax', ''],
    ['apr_has_tax', '@product_line'],
    ['apr_has_tax_incl', ''],
  ])('keeps the tax rates of a document that was sent and deleted (%s %s)', async (flag, template) => {
    // The order counts: when flag is apr_has_tax, its '1' overwrites the '0' before it; for
    // apr_has_tax_incl the other flag stays '0'.
    Object.assign(flags, { apr_has_tax: '0', [flag]: '1' });
    setTemplate(template, { prod_row: base64('@quantity @sst_amount @total;') });
    const document = load();
    // Rendered while the order and its first rates are still stored, as the reference for the
    // second run after both are changed.
    const { text } = await pdf({ document });
    db.from('product_table').update({ sst_amount: 8 });
    db.from('order_table').where({ order_id: number }).delete();
    expect((await pdf({ document })).text).toBe(text);
  });

  it('totals only the chosen lines', async () => {
    // None of the saved lines belong to this choice, so the due is 0.00 and not the whole
    // document's 138.65.
    expect((await pdf({ lines: 'DELIVERY ON BEHALF' })).text).toMatch(/Amount Due RM0.00 *$/);
  });
});
