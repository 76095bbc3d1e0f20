/*
 * Composes three sales reports as printer markup: a short one by document, a detailed one with
 * items and tax, and one by item. Each joins a heading with a block per document type and skips
 * types whose list is empty. The text is built by `written`, which ends each line with a break and
 * fills it only from the record passed with it, so a line must be given the record that holds its
 * fields. The sums by document type arrive ready made, except in the report by item, which adds
 * them up itself.
 */
import { readNumber } from '@/foundation/helper/numbers';
import { inCompanyCurrency } from '../pdf/companyCurrency';
import { type PrinterMarkup, plain } from './markup';
import { companyLines, upper, written } from './reportLines';
import type { SalesItemSummary, SalesSummary, SoldDocument, SoldItem } from './reportRecords';

/** The receipts of sales reports, from records that the screens prepare. */

const driverLines = ({ driver_name, assistant_name }: SoldDocument, line: string): string =>
  driver_name && assistant_name ? written({ driver_name, assistant_name }, line) : '';

/**
 * Has a heading of its own, as it also shows the time of printing and the overall total. In the
 * records passed on, the capitalised printed_by comes after the spread, or the original would
 * overwrite it. An empty line passed to `written` gives a blank row, here between documents.
 */
export const simpleSalesSummary = (data: SalesSummary): PrinterMarkup =>
  written({}, '[C]<b>====SALES SUMMARY====</b>') +
  companyLines(data) +
  written(
    { ...data, printed_by: upper(data.printed_by) },
    '',
    '[C]Printed By: @printed_by',
    '[C]Printed At: @printed_at',
    '[C]************************',
    '[C]Report Date: @report_date',
    '[C]Total Sales: @total',
    '[C]************************',
  ) +
  data.doc_list
    .filter(({ doc_details }) => doc_details.length > 0)
    .map(
      (group) =>
        written(
          { ...group, doc_type: upper(group.doc_type) },
          "[C]<b><font size='normal'>@doc_type(@num_of_doc)</font></b>",
        ) +
        group.doc_details
          .map(
            (document) =>
              written(document, '[L]@cust_name', '[L]@doc_id[C]@doc_date[R]@doc_amount') +
              driverLines(document, '[L]@driver_name[C]@assistant_name[R]') +
              written({}, ''),
          )
          .join('') +
        written(group, '[L]@dash', '[L]Total: [R]@sum_of_doc'),
    )
    .join('');

const reportHeading = (data: SalesSummary | SalesItemSummary): string =>
  written({}, '[C]<b>====SALES SUMMARY====</b>') +
  companyLines(data) +
  written(
    { ...data, printed_by: upper(data.printed_by) },
    '[L]Printed By: @printed_by',
    '[L]Date: @report_date',
    '',
    '@dash',
  );

/**
 * The closing rule is printed only below a list of items; a document without any ends after the
 * items heading.
 */
const soldDocument = (document: SoldDocument): string => {
  const items = document.doc_items ?? [];
  return (
    written(document, '[C]@cust_name', '', '[L]@doc_id:[R]@doc_date') +
    driverLines(document, '[L]@driver_name[R]@assistant_name') +
    written(
      document,
      '[L]Total:[R]@doc_amount',
      '[L]Sales Tax 10%:[R]@doc_tax',
      '[L]Total (SST)[R]@doc_amount_sst',
      '[L][Items]: [R][--]',
    ) +
    items.map((item) => written(item, '[L]@product_name', '[L]@product_code[R]@product_price')).join('') +
    (items.length > 0 ? written({}, '@dash') : '')
  );
};

/**
 * The group's sums stand above its documents here, whereas the short report puts the sum below
 * them.
 */
export const detailedSalesSummary = (data: SalesSummary): PrinterMarkup =>
  reportHeading(data) +
  data.doc_list
    .filter(({ doc_details }) => doc_details.length > 0)
    .map(
      (group) =>
        written(
          { ...group, doc_type: upper(group.doc_type) },
          "[C]<b><font size='normal'>@doc_type(@num_of_doc)</font></b>",
          '[L]Total:[R]@sum_of_doc',
          '[L]Total (SST):[R]@sum_of_doc_gst',
        ) + group.doc_details.map(soldDocument).join(''),
    )
    .join('');

/**
 * The formatted amount takes the place of sub_total for printing only; the item itself is
 * unchanged, so the totals still use its numeric value. Without a discount the first column stays
 * empty and the others keep their places.
 */
const soldItem = (item: SoldItem): string =>
  written(
    {
      ...item,
      discount: item.discount ? `Disc: ${item.discount}` : '',
      sub_total: item.format_sub_total,
    },
    '[L]@product_name | @product_code',
    '[L]@discount[R]@unit_price[R]@quantity[R]@sub_total',
  );

/** Quantities are truncated to whole pieces. */
const itemTotals = (items: readonly SoldItem[]) => ({
  total_quantity: items.reduce((sum, { quantity }) => sum + Math.trunc(readNumber(quantity) || 0), 0),
  total_amount: items.reduce((sum, { sub_total }) => sum + (readNumber(sub_total) || 0), 0).toFixed(2),
});

/**
 * Groups follow the key order of doc_list, and the key in capitals is the heading. Totals are
 * taken per type, with no sum across types. Quantities of 1.5 and "2" give 3, since each is
 * truncated before adding, and a quantity or amount that can't be read as a number counts as 0.
 * Amounts are added unrounded and then written with two decimals, so 3 and "3.60" give "6.60".
 */
export const salesItemSummary = (data: SalesItemSummary): PrinterMarkup =>
  reportHeading(data) +
  Object.entries(data.doc_list)
    .filter(([, items]) => items.length > 0)
    .map(
      ([type, items]) =>
        written(
          { doc_type: upper(type) },
          "[C]<b><font size='normal'>@doc_type</font></b>",
          '',
          inCompanyCurrency('[L]Desc[R]Price(RM)[R]Qty[R]Amt(RM)', plain),
          '@dash',
        ) +
        items.map(soldItem).join('') +
        written(itemTotals(items), '@dash', '[L]Total[R]@total_quantity [R]@total_amount', ''),
    )
    .join('');
