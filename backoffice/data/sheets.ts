import type { Profile } from './profile';
import { type Row, Table } from './table';

/**
 * Letterheads and templates for PDFs and receipts. The app fills in "@name" and shows hidden elements once
 * their value is set.
 */

export const base64 = (text: string) => Buffer.from(text, 'utf8').toString('base64');

/**
 * Wraps a body in a complete document with its styles inside, so that a template needs no other
 * file for them. The rule for hidden elements is what keeps optional paragraphs out of sight until
 * their attribute is removed. The body is inserted as it is, so it has to be HTML already.
 */
const page = (body: string) => `<!doctype html><html><head><meta charset="utf-8"><style>
  body { font: 13px/1.4 sans-serif; margin: 24px; color: #1c2733 }
  img.header { height: 64px } h1 { font-size: 20px }
  table { border-collapse: collapse; width: 100%; margin: 12px 0 }
  td, th { padding: 6px; border-bottom: 1px solid #c5cdd5; text-align: left; vertical-align: top }
  .amount { text-align: right } [hidden], .hidden { display: none }</style></head><body>${body}</body></html>`;

/**
 * The number of titles has to match the number of cells in the row template that goes with the
 * table.
 */
const titles = (...names: string[]) => `<tr>${names.map((name) => `<th>${name}</th>`).join('')}</tr>`;
/**
 * Serves both for row templates, filled in once per row, and for label and value pairs written
 * directly into a page.
 */
const cells = (...values: string[]) => `<tr>${values.map((value) => `<td>${value}</td>`).join('')}</tr>`;
/**
 * The mark follows the data prefix directly, so its value has to be bare base64 of a PNG image.
 */
const letterhead = '<img class="header" src="data:image/png;base64,@header">';

const stockTransfer = {
  pdf_content: page(`${letterhead}<h1>Stock transfer @st_code</h1>
    <p>@st_date, from <b>@from_location</b> to <b>@to_location</b></p><p data-note hidden>Note: @note</p>
    <table>${titles('No.', 'Code', 'Product', 'Quantity')}@item_rows</table>
    <p>Quantity: @grand_qty. Prepared by @username</p>@fixedBottom`),
  pdf_content_row: cells('@index_counter', '@product_code', '@product_name', '@quantity @unit_uom'),
  fixed_content_bottom: '<p>Received by: ______________________</p>',
};

const delivery = {
  pdf_content: page(`<img class="header" src="data:image/png;base64,@header_logo"><h1>Delivery @job_id</h1>
    <p>@client @sub_client<br>@address, @zipcode @city, @state<br>@phone</p>
    <p style="color:@job_status_color"><b>@job_status</b></p>
    <table>${cells('Order', '@so_no')}${cells('Customer', '@customer_name')}${cells('Rider', '@rider_name')}
    ${cells('From', '@start_point')}${cells('To', '@end_point')}
    ${cells('Distance', '@delivery_distance, @delivery_duration')}</table>@image_row`),
  pdf_content_row: '<img src="@image_link" style="width:45%;margin:8px">',
};

const payment = {
  pdf_content: page(`<img class="header" src="data:image/png;base64,@base64"><h1>Official receipt @or_id</h1>
    <p>Received from @cust_name</p><p>@amount</p>@ko_table`),
};

/** A short receipt for van sales, with the number in large type. */
const vanReceipt = {
  pdf_content: [
    '[C]<img>@company_logo</img>',
    '[C]<b>@client</b>',
    '[C]<font size="big">@order_id</font>',
    '[L]@order_date[R]@cust_code',
    '@row_item',
    '@row_rounding@row_sales_tax@row_amount_due',
    '[C]Thank you / 谢谢',
  ].join('\n'),
  pdf_content_row: '[L]@quantity @unit_uom @product_name[R]@sub_total\n',
};

const lines = `<table>${titles('No.', 'Product', 'Qty', 'Price', 'Discount', 'Total')}`;

/** The company's own document template from the settings. It replaces the app's. */
export const ownDocument = base64(
  page(`${letterhead}<h1>@document_id</h1>
  <p><b>@customer_name</b> (@cust_code)<br>@address</p><p>@document_date, @termcode, @salesperson</p>
  <table>@branch_info</table>${lines}@product_line</table>
  <p class="amount">Total <b>@grand_total</b>, with tax <b>@grand_sst</b></p><p>@in_words_total</p>
  <p>@delivery_note</p><p>@udf_field</p>@payment
  <div style="display:none;"><img src="@signature" style="height:80px"><br>@current_time</div>`),
);

/**
 * The encoded entries are fragments to be placed inside the document and so don't have the page
 * frame. The field lists and the repeat settings stay plain values.
 */
export const ownDocumentParts = {
  prod_row: base64(cells('@counter', '@product', '@quantity', '@price', '@discount', '@total')),
  cust_row: base64(cells('@label', '@value', '@llabel', '@vvalue')),
  payment: base64('<p>Paid @amount by @method (@payment_id)</p>'),
  payment_row: base64(cells('@inv_no', '@inv_date', '@inv_amount', '@balance', '@ko')),
  customer: {
    contact: [
      { field: 'cust_incharge_person', label: 'Contact' },
      { field: 'cust_tel', label: 'Phone' },
    ],
  },
  product: { product_udf: [{ field: 'shelf life', label: 'Shelf life' }] },
  page_break_count: 12,
  repeat: { header: 1, footer: 0, top: 0, bottom: 0, signature: 0 },
};

/** Pages with a fixed number of rows and subtotals carried forward. */
const fixedPages = {
  pdf_content: page(
    '<div><img class="header" src="data:image/png;base64,@header"></div>@fixedTop@fixedBody@fixedBottom<p>Page @page_count</p>',
  ),
  pdf_content_row: cells(
    '@index_counter',
    '@product_code',
    '@product_name',
    '@quantity @unit_uom',
    '@unit_price',
    '@sub_total',
  ),
  pdf_content_cust: '<p><b>@cust_company_name</b><br>@billing_addrress_one<br>@billing_address_two</p>',
  pdf_content_branch: '<p data-branch hidden>Deliver to @branch_name</p>',
  fixed_content_top: '<h1>@order_id</h1>@custContent@branchContent',
  fixed_content_body: `<table>${titles('No.', 'Code', 'Product', 'Qty', 'Price', 'Total')}@item_rows</table>
    <p class="amount" data-incremental_total hidden>Carried over: @incremental_total</p>
    <p class="amount" data-last_page_total hidden>Total: @last_page_total</p>`,
  fixed_content_bottom: '<p>@current_time</p>',
  disclaimer_bottom: page('<p>Goods sold are not returnable after 14 days. 货物出门，十四天后恕不退换。</p>'),
};

/**
 * Describes one assignment of a template, with the defaults filled in when the table is built.
 */
interface Sheet {
  type: string;
  /**
   * Becomes 0 if left out.
   */
  salesperson?: number;
  /**
   * Becomes empty text if left out.
   */
  customer?: string;
  /** The name of the letterhead image, if it isn't the company's. */
  header?: string;
  /**
   * Plain text by column name. The names become columns of the row and are spread in last, so a
   * part named like a fixed column would replace it.
   */
  parts?: Record<string, string>;
}

/**
 * The keys are the codes of the profiles. An entry without parts supplies just its header and
 * footer images. The position gives the id, so new entries belong at the end if ids are to stay
 * the same.
 */
const SHEETS: Record<string, Sheet[]> = {
  serimaju: [
    { type: 'st_transfer', parts: stockTransfer },
    { type: 'delivery_status', parts: delivery },
    { type: 'payment', customer: '300-L001', header: 'header-lucky', parts: payment },
    { type: 'sales', salesperson: 3, header: 'header-north' },
    // A sheet for a customer only applies if it also has a salesperson.
    { type: 'invoice', salesperson: 4, customer: '300-B001', header: 'header-wholesale' },
    { type: 'bt_cash', salesperson: 4, parts: vanReceipt },
    { type: 'bt_cash', salesperson: 3, parts: vanReceipt },
  ],
  KinabaluHW: [
    { type: 'st_transfer', parts: stockTransfer },
    { type: 'invoice', salesperson: 1, parts: fixedPages },
    { type: 'bt_sales', parts: vanReceipt },
  ],
};

/**
 * A company without an entry gets an empty table. The fourth entry of serimaju gives id 4,
 * salesperson 3 and the image header-north-serimaju.png, while the footer depends on the company
 * code alone. Encoding goes through UTF-8, so the Chinese text in the templates survives.
 */
export const sheetTable = ({ code }: Profile) =>
  new Table<Row>(
    'id',
    (SHEETS[code] ?? []).map(({ type, salesperson = 0, customer = '', header, parts = {} }, place) => ({
      id: place + 1,
      doc_type: type,
      parent_doc_type: '',
      salesperson_id: salesperson,
      cust_code: customer,
      active_status: 1,
      pdf_header: `http://office.invalid/images/${header ?? 'header'}-${code}.png`,
      pdf_footer: `http://office.invalid/images/footer-${code}.png`,
      ...Object.fromEntries(Object.entries(parts).map(([name, text]) => [name, base64(text)])),
    })),
  );
