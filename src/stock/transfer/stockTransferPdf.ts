/*
 * Turns a transfer record into the HTML and file name of a PDF by filling Base64 template blocks
 * from the inside out. Item rows and the customer and branch blocks come first, then the fixed
 * blocks that may contain them, and finally the page content that may contain both. Before that,
 * the blocks are scanned as one text, which decides what product fields are read and which
 * numbered lines are prepared. The transfer's own values are shared by all blocks and rows.
 */
import { sumQuantities } from '@/foundation/helper/numbers';
import { hasContent } from '@/foundation/helper/values';
import { officeText } from '@/output/officeText';
import type { PdfSource } from '@/output/pdf/convert';
import type { Content } from '@/output/pdf/html';
import { compile, fill, type Values, valuesOf } from '@/output/pdf/template';
import { in_date } from '@/output/printer/receiptValues';
import { asNumber, asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { among } from '@/storage/engine/conditions';
import { type CompanyStore, type Row, tables } from '@/storage/schema/tables';

/** Fills the office's PDF template with a stock transfer from this phone or from an office page. */

interface StockTransferContext {
  readonly template: Row<'pdf_header_footer'>;
  readonly login: Row<'login_table'> | undefined;
  /** Base64 images. */
  readonly header: string;
  readonly footer: string;
}

/**
 * Drops nested values such as `details`, since a placeholder takes a single value. Null needs its
 * own test because `typeof null` is also 'object'.
 */
const plainValues = (record: object = {}): Values =>
  new Map(
    Object.entries(record).filter(([, value]) => value === null || typeof value !== 'object'),
  ) as Values;

const PRODUCT_FIELDS = Object.entries(tables.product_table.fields).flatMap(([name, { kind }]) =>
  kind === 'links' ? [] : (name as keyof Row<'product_table'>),
);

const BLOCKS = [
  'pdf_content',
  'pdf_content_row',
  'pdf_content_cust',
  'pdf_content_branch',
  'fixed_content_top',
  'fixed_content_body',
  'fixed_content_bottom',
] as const;

/** A transfer can have thousands of lines, so only the product fields used in the template are read. */
const productsOf = (db: CompanyStore, lines: readonly ServerRecord[], texts: string) => {
  const codes = lines.map(({ product_code }) => asText(product_code));
  // A plain substring search: it may pick a field whose name is merely part of a longer word in
  // the template, but it doesn't miss one that is written out there.
  const named = PRODUCT_FIELDS.filter((field) => texts.includes(field));
  const products = db
    .from('product_table')
    .where(among('product_code', codes))
    .pick('product_code', ...named);
  return new Map(products.map((product) => [product.product_code, product]));
};

/** Outside the rows, numbers and empty values are left blank. */
const said = (values: Values): Values => new Map([...values].filter(([, value]) => hasContent(value)));

export const stockTransferPdf = (
  db: CompanyStore,
  transfer: ServerRecord,
  { template, login, header, footer }: StockTransferContext,
): PdfSource => {
  const blocks = BLOCKS.map((name) => officeText(template[name])).join('\n');
  const details = recordsOf(transfer.details);
  const products = productsOf(db, details, blocks);
  const lines = details
    .map((line, place) => ({ line, place, product: products.get(asText(line.product_code)) }))
    .filter(
      ({ line }) => asText(line.cancel_status) !== '' && Math.trunc(asNumber(line.cancel_status)) === 0,
    );
  // Templates refer to few lines by number.
  const numbers = new Set(blocks.match(/\d+/g));
  const byPlace = lines
    .filter(({ place }) => numbers.has(String(place)))
    .flatMap(({ line, product, place }) =>
      [...plainValues(product), ...plainValues(line)].map(
        ([field, value]) => [`${place}.${field}`, value] as const,
      ),
    );
  const quantity = sumQuantities(lines.map(({ line }) => asNumber(line.quantity)));
  // The last entry for a key wins in a Map, so the order matters: the formatted `st_date` has to
  // come after the raw one from the transfer.
  const texts = said(
    new Map<string, Content>([
      ...plainValues(transfer),
      ...byPlace,
      ['header', header],
      ['footer', footer],
      ['grand_qty', String(quantity)],
      ['st_date', in_date(asText(transfer.st_date))],
      ['username', login?.username],
      ['staff_code', login?.staff_code],
    ]),
  );

  // Collected over all lines, so that a field which one line lacks, such as the description of an
  // unknown product, is still known to the row template and comes out blank.
  const fields = new Set(lines.flatMap(({ line, product = {} }) => Object.keys({ ...line, ...product })));
  const known = new Map([...fields, 'index_counter'].map((field) => [field, '']));
  const row = compile(officeText(template.pdf_content_row), known, texts);
  const block = (base64: unknown, ...more: Values[]) => fill(officeText(base64), texts, ...more);
  const parts = valuesOf({
    item_rows: lines.map(({ line, product }, index) =>
      row(valuesOf({ index_counter: index + 1 }), plainValues(line), plainValues(product), texts),
    ),
    contentCustomer: block(template.pdf_content_cust),
    contentBranch: block(template.pdf_content_branch),
  });
  const fixed = valuesOf({
    fixedTop: block(template.fixed_content_top, parts),
    fixedBody: block(template.fixed_content_body, parts),
    fixedBottom: block(template.fixed_content_bottom, parts),
  });
  return {
    html: block(template.pdf_content, parts, fixed).html,
    fileName: `StockTransfer_${asText(transfer.st_code).replace(/[^\w-]/g, '_')}`,
  };
};
