/*
 * Builds two stock receipts as printer markup, each a head filled from the whole record followed
 * by rows filled from its list; an empty list leaves only the head.
 */
import type { PrinterMarkup } from './markup';
import { companyLines, upper, written } from './reportLines';
import type { StockSummary, StockTransferPrint } from './reportRecords';

/**
 * The spread copies the record, so the name is put in capitals for printing without changing the
 * caller's data.
 */
export const stockSummary = (data: StockSummary): PrinterMarkup =>
  written({}, '[C]<b>====STOCK BALANCE====</b>') +
  companyLines(data) +
  written(
    { ...data, printed_by: upper(data.printed_by) },
    '[C]Location: @warehouse',
    '[C]Printed By: @printed_by',
    '[C]Printed At: @printed_at',
    '',
  ) +
  data.doc_list
    .map((row) => written(row, '[L]@product_name', '[L]@product_code[R]@balance @unit_uom'))
    .join('');

export const stockTransferReceipt = (data: StockTransferPrint): PrinterMarkup =>
  written(
    data,
    "[C]<b><font size='normal'>Stock Transfer Request</font></b>",
    '[L]From @from_location To @to_location',
    '[L]Doc Date: @display_date',
    '[L]Printed By: @printed_by',
    '[L]Printed At: @printed_at',
    '',
    '[L]ITEMS [R]UNIT',
  ) +
  data.details
    .map((row) => written(row, '[L]@product_name', '[L]@product_code[R]@quantity @unit_uom', ''))
    .join('');
