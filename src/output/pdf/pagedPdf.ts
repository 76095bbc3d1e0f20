/*
 * Builds the HTML of a document whose pages hold a limited number of rows. The lines are sorted
 * once and turned into rows with heights, the heights decide where pages end, and each page then
 * fills the same frame with its own rows and the totals up to that point. Values that are the same
 * on every page are gathered first and passed to each template after the page's own values.
 * Customer and branch blocks are filled before the pages because the page sections embed them.
 * Optional pages before and after are joined on at the end.
 */
import type { AmountDue } from '@/documents/totals';
import { currencyToWordV2 } from '@/foundation/helper/amountInWords';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { isObject } from '@/foundation/TypeChecks';
import { in_date } from '../printer/receiptValues';
import { taxRateText } from '../taxRateText';
import type { PdfSource } from './convert';
import { fieldsOf } from './documentFields';
import { bare, figuresOf } from './figures';
import { type Content, type Html, html, written } from './html';
import { sorted } from './lineFigures';
import { paymentValues } from './officeBlocks';
import { type PagedLine, pagedLines } from './pagedRows';
import { converted, fieldEntries, firstOfEach, recordEntries } from './pagedText';
import { pageEnds, rowsOnPage } from './paging';
import type { PdfContext } from './pdfContext';
import type { PdfTemplates } from './pdfTemplates';
import { compile, fill, signaturePlace, type Values, valuesOf } from './template';
import { visitValues } from './visitValues';

/** A document on pages with a fixed number of rows, each in the same frame, with totals carried over. */

const BREAK = html`<div style="page-break-before:always"></div>`;

/** A custom field can replace a field of the customer, branch or document. */
const withRealms = <Record extends object | undefined>(record: Record, { printed }: PdfContext): Record => {
  // A field replaces a value only if it isn't empty and the record already has a key of that name,
  // so no keys are added. An undefined record takes nothing and is returned as it is.
  const taken = fieldsOf(printed.document).filter(
    ({ rest, value }) => rest?.realm && value && record && Object.hasOwn(record, rest.realm),
  );
  // If two custom fields name the same key, the later one wins.
  return record && { ...record, ...Object.fromEntries(taken.map(({ rest, value }) => [rest?.realm, value])) };
};

const piecesOf = (lines: readonly PagedLine[]): number => sumQuantities(lines.map(({ pieces }) => pieces));

const documentValues = (context: PdfContext, pieces: number): Values => {
  const { printed, switches } = context;
  // The keys in `tax_rates` are product codes, not placeholders.
  const {
    OrderItemsList: _,
    udf_fields: __,
    tax_rates: ___,
    ...document
  } = withRealms(printed.document, context);
  const { grand_total, grand_total_tax, tax } = figuresOf(printed.totals);
  const { net } = printed.totals;
  const delivery = in_date(document.order_delivery_date);
  // The first entry of a key counts, so the order is a ranking: computed values, then custom
  // fields, then the raw fields of the document. With the raw fields first, dates and notes would
  // ignore the switches.
  return firstOfEach([
    ...valuesOf({
      order_delivery_note: switches.del_note ? document.order_delivery_note : '',
      order_delivery_date: switches.del_date ? delivery : '',
      delivery_date: switches.del_date ? delivery : '',
      order_date: in_date(document.order_date),
      tax_amount: bare(tax),
      in_words_total_sst: currencyToWordV2(grand_total_tax),
      in_words_total: currencyToWordV2(grand_total),
      excl_sst_total: bare(net),
      excl_sst_sum: bare(tax),
      grand_total: bare(grand_total),
      grand_total_tax: bare(grand_total_tax),
      grand_quantity: decimalIfExists(pieces),
    }),
    ...fieldsOf(printed.document).flatMap(({ code, value }) => fieldEntries(code, value)),
    ...recordEntries(document),
  ]);
};

/** The running totals at the end of a page. Only the final total is rounded. */
const carriedTotals = ({ net, tax, due, rounding }: AmountDue, pieces: number) => {
  const named = (start: string, total: number): Values => {
    const texts = {
      total: bare(total),
      qty: decimalIfExists(pieces),
      excl_sst_total: bare(net),
      excl_sst_sum: bare(tax),
    };
    // The prefix keeps the two sets apart: `total` becomes `incremental_total` on a running page
    // and `last_page_total` at the end.
    return new Map(Object.entries(texts).map(([key, text]): [string, Content] => [`${start}_${key}`, text]));
  };
  const last = new Map([
    ...named('last_page', due),
    ['last_page_total_in_word', currencyToWordV2(due)] as const,
  ]);
  // The amount due already contains the rounding, so it is taken out again: 10.05 due with a
  // rounding of 0.02 carries 10.03.
  return { carried: named('incremental', due - rounding), last };
};

/** On the last page, a section with final totals shows them in place of the running ones. */
const pageTotals = (
  section: string,
  isLast: boolean,
  { carried, last }: ReturnType<typeof carriedTotals>,
): Values => {
  // Being on the last page isn't enough: the section must also mention `data-last_page_total`. A
  // last page without it keeps showing the running totals.
  const isEnd = isLast && /data-last_page_total/i.test(section);
  const none = (values: Values) => [...values.keys()].map((key): [string, Content] => [key, '']);
  // The set that isn't shown is passed with empty texts, so its keys still have a value.
  return new Map(isEnd ? [...last, ...none(carried)] : [...carried, ...none(last)]);
};

/** Whether a part of the frame is repeated on every page, which is the default. */
const isRepeated = ({ extra }: PdfContext, part: string): boolean => {
  const flags = extra.repeat;
  if (!isObject(flags)) return true;
  // Once there are flags, a part missing from them isn't repeated, because `String(undefined)` is
  // in the list. Flags may be texts or numbers: "0" and 0 both mean no, and a text outside the
  // list means yes.
  return !['', '0', 'false', 'undefined', 'null'].includes(String((flags as Record<string, unknown>)[part]));
};

const joined = (pages: readonly Html[]): Html => ({ html: pages.map(written).join(BREAK.html) });

export const pagedPdf = (context: PdfContext): PdfSource => {
  const { printed, templates, extra, signature, header, footer, now } = context;
  /**
   * The time is always available; parts of the template that depend on it are shown only with a signature.
   */
  const timeFor = (signed: string): Html => ({ html: getDisplayDate(now), shows: signed !== '' });
  const customer = withRealms(printed.customer, context);
  // Page ends are indexes into this order. `paged` has one entry for each of these lines, so both
  // lists can be cut at the same index.
  const lines = sorted(printed.lines, context.switches.item_sort_type);
  const paged = pagedLines(context, lines);

  const people = [customer, withRealms(printed.branch, context)].map((record) =>
    firstOfEach(recordEntries(converted(record))),
  );
  const said: readonly Values[] = [
    valuesOf({
      userid: context.userName.toUpperCase(),
      username: context.salesperson.toUpperCase(),
      branch: printed.branch ? { html: '', shows: true } : '',
      sales_tax: taxRateText(lines, context.products),
      signature: signaturePlace(signature),
      current_time: timeFor(signature),
      orderIdBarcode: context.barcode,
    }),
    ...people,
    new Map(paged.flatMap((line) => [...line.placed])),
    paymentValues(context, bare),
    documentValues(context, piecesOf(paged)),
    visitValues(context.visit),
  ];
  const blocks = valuesOf({
    custContent: fill(templates.customer, ...said),
    branchContent: fill(templates.branch, ...said),
  });

  const rows = paged.flatMap((line) => line.rows);
  // Rows can have different keys, for example a line and its members. The row template is compiled
  // once with the keys of all rows, not just those of the first.
  const keys: Values = new Map(rows.flatMap((row) => [...row]));
  const row = compile(templates.row, keys, ...said);
  // Covers keys that one row lacks and another has. It is passed after the row's own values but
  // ahead of the shared ones.
  const none: Values = new Map([...keys.keys()].map((key) => [key, '']));

  // Without lines there are no ends and so no pages; the result then has just the optional pages
  // before and after.
  const ends = pageEnds(
    paged.map((line) => line.height),
    rowsOnPage(extra.page_break_count),
  );
  const pages = ends.map((end, page): Html => {
    const isFirst = page === 0;
    const isLast = page === ends.length - 1;
    const totals = carriedTotals(
      isLast ? printed.totals : context.totalsOf(lines.slice(0, end)),
      piecesOf(paged.slice(0, end)),
    );
    const item_rows = paged
      .slice(ends[page - 1] ?? 0, end)
      .flatMap((line) => line.rows.map((values) => row(values, none, ...said)));
    const section = (part: keyof PdfTemplates, own: Readonly<Record<string, Content>>): Html =>
      fill(templates[part], valuesOf(own), pageTotals(templates[part], isLast, totals), blocks, ...said);
    const pictures = { header, footer };
    // `isPlace` marks the one page that shows a part when it isn't repeated: the first for the
    // header, top and signature, the last for the footer and bottom.
    const unlessRepeated = <Part extends Content>(
      part: string,
      isPlace: boolean,
      content: Part,
    ): Part | '' => (isPlace || isRepeated(context, part) ? content : '');
    // The time below depends on this page's signature, so a page that leaves out the signature
    // hides the time as well.
    const signed = unlessRepeated('signature', isFirst, signature);
    return section('main', {
      header: unlessRepeated('header', isFirst, header),
      footer: unlessRepeated('footer', isLast, footer),
      fixedTop: unlessRepeated('top', isFirst, section('top', pictures)),
      fixedBody: section('body', { ...pictures, item_rows }),
      fixedBottom: unlessRepeated('bottom', isLast, section('bottom', pictures)),
      page_count: `${page + 1} / ${ends.length}`,
      signature: signaturePlace(signed),
      current_time: timeFor(signed),
    });
  });
  // An empty template gives an empty list rather than an empty page, which would add a page break.
  // These pages aren't included in `page_count`.
  const [before, after] = (['before', 'after'] as const).map((part) =>
    templates[part] ? [fill(templates[part], blocks, ...said)] : [],
  ) as [Html[], Html[]];
  // Spaces and slashes in the name become underscores, so "Shop A/B" is written as "Shop_A_B".
  const name = [context.client.toUpperCase(), customer.cust_company_name, printed.document.order_id];
  return {
    html: joined([...before, ...pages, ...after]).html,
    fileName: name.join('_').replace(/[\s/\\]/g, '_'),
  };
};
