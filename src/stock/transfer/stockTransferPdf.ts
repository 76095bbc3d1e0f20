import { showAlert } from '@/foundation/helper/alerts';
import { OK } from '@/foundation/helper/values';
import { report } from '@/foundation/report';
import { convert, type PdfSource } from '@/output/pdf/convert';
import type { Content } from '@/output/pdf/html';
import { dayText } from '@/output/pdf/pagedText';
import { readText } from '@/output/pdf/pdfTemplates';
import { readPicture } from '@/output/pdf/readPicture';
import { fill, type Values, valuesOf } from '@/output/pdf/template';
import { v3db_getLoginInfo } from '@/storage/access/reads';
import { v3db_getPdfImage } from '@/storage/access/readsForPrinting';
import { asNumber, asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { heldDB } from '@/storage/files/heldStore';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** A stock transfer in the office's template, be it from here or from a page of the office. */

interface StockTransferContext {
  readonly template: Row<'pdf_header_footer'>;
  readonly login: Row<'login_table'> | undefined;
  /** Pictures in Base64. */
  readonly header: string;
  readonly footer: string;
}

const plainValues = (record: object | undefined): Values =>
  valuesOf(
    Object.fromEntries(
      Object.entries(record ?? {}).filter(([, value]) => value === null || typeof value !== 'object'),
    ) as Record<string, Content>,
  );

/** Outside the rows a number, and what stands for none, shows nothing. */
const said = (values: Values): Values => new Map([...values].filter(([, value]) => OK(value)));

export const stockTransferPdf = (
  db: CompanyStore,
  transfer: ServerRecord,
  { template, login, header, footer }: StockTransferContext,
): PdfSource => {
  const lines = recordsOf(transfer.details)
    .map((line, place) => ({ line, place, product: db.get('product_table', asText(line.product_code)) }))
    .filter(
      ({ line }) => asText(line.cancel_status) !== '' && Math.trunc(asNumber(line.cancel_status)) === 0,
    );
  const byPlace = lines.flatMap(({ line, product, place }) =>
    [...plainValues(product), ...plainValues(line)].map(
      ([field, value]) => [`${place}.${field}`, value] as const,
    ),
  );
  const quantity = lines.reduce((sum, { line }) => sum + asNumber(line.quantity), 0);
  const texts = said(
    new Map<string, Content>([
      ...plainValues(transfer),
      ...byPlace,
      ['header', header],
      ['footer', footer],
      ['grand_qty', String(quantity)],
      ['st_date', dayText(asText(transfer.st_date))],
      ['username', login?.username],
      ['staff_code', login?.staff_code],
    ]),
  );

  const row = readText(template.pdf_content_row);
  const block = (base64: unknown, ...more: Values[]) => fill(readText(base64), texts, ...more);
  const parts = valuesOf({
    item_rows: lines.map(({ line, product }, index) =>
      fill(row, valuesOf({ index_counter: index + 1 }), plainValues(line), plainValues(product), texts),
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

/** The path of the PDF; "" when none can be made. A missing template is told here, the rest by the caller. */
export const generateHtmlPerStockTransfer = async (transfer: ServerRecord): Promise<string> => {
  const template = v3db_getPdfImage('st_transfer');
  if (!template) {
    await showAlert('No stock transfer template was found');
    return '';
  }
  try {
    const [header, footer] = await Promise.all([
      readPicture(template.pdf_header),
      readPicture(template.pdf_footer),
    ]);
    if (!header || !footer || !Array.isArray(transfer.details))
      throw new Error('Parts of the PDF are missing');
    const source = stockTransferPdf(heldDB(), transfer, {
      template,
      login: v3db_getLoginInfo(),
      header,
      footer,
    });
    return (await convert(source)).filePath;
  } catch (error) {
    report(error, 'making the PDF of a stock transfer');
    return '';
  }
};
