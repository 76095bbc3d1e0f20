/*
 * Reads sales order lines from the company database and prepares them for display. The two queries
 * return stored lines, which a caller can pass on to be grouped or to be completed with product
 * and customer texts. Each function gets the database through `withCompanyDB` with an empty list
 * as its fallback.
 */
import { stripHTML } from '@/foundation/helper/html';
import { gte, lt } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { customerNames } from '@/storage/readers/customerNames';
import {
  type DateRange,
  grouped,
  linesIn,
  type OutstandingGroup,
  productTexts,
  rangeOf,
  undelivered,
} from '@/storage/readers/outstanding';
import type { Row } from '@/storage/schema/tables';

/** Lines of sales orders that aren't fully delivered. */

type Line = Row<'outstanding_so'>;

/**
 * A missing range is passed on as {}, so `undelivered` doesn't have to deal with null.
 */
export const getOutstandingSOByCustomerCode = (
  range?: DateRange | null,
  custCode?: string | null,
): Promise<Line[]> => withCompanyDB((db) => undelivered(db, range ?? {}, custCode), []);

/** Includes delivered lines; excludes the end of the range. */
export const getOutstandingSO = (range?: DateRange | null): Promise<Line[]> =>
  withCompanyDB((db) => {
    // The range is half-open: a line dated exactly `start` is included, one dated exactly `end` is
    // not. Adjoining ranges therefore share no line.
    const [start, end] = rangeOf(range ?? {});
    return linesIn(db, gte('so_doc_date', start), lt('so_doc_date', end));
  }, []);

export const groupOutstandingData = (lines: readonly Line[]): Promise<OutstandingGroup[]> =>
  withCompanyDB<OutstandingGroup[]>((db) => grouped(db, lines), []);

/**
 * A line without three of its stored columns, but with texts in which the codes are already
 * resolved.
 */
interface OutstandingLine extends Omit<Line, 'so_salesperson_id' | 'so_branch_code' | 'active_status'> {
  /** Code, name and description. */
  readonly so_product: string;
  /**
   * Empty if no name is found for the customer; the line is kept nevertheless.
   */
  readonly so_cust_name: string;
}

/** Leaves out lines whose product isn't stored. Without a customer, returns the lines of all. */
export const arrangeOutstandingOrder = (
  lines: readonly Line[],
  custCode?: string | null,
): Promise<OutstandingLine[]> =>
  withCompanyDB((db) => {
    // Names and product texts are looked up for all lines at once, so that the loop below only
    // reads from maps.
    const customers = customerNames(
      db,
      lines.map((line) => line.so_cust_code),
    );
    const products = productTexts(db, lines);
    return lines.flatMap((line): OutstandingLine[] => {
      const product = products.get(line.so_product_code);
      // An empty array makes `flatMap` drop the line. An empty `custCode` counts as no customer,
      // and codes are compared exactly, including case.
      if (!product || (custCode && line.so_cust_code !== custCode)) return [];
      const description = stripHTML(product.product_desc);
      // A missing name still takes its place in the text, whereas an empty description is left out
      // with its separator. Code 'A1', name 'Tea' and description 'Malt' give 'A1 . Tea . Malt'.
      const texts = [product.product_code, product.product_name ?? '', ...(description ? [description] : [])];
      return [
        {
          so_docno: line.so_docno,
          so_dockey: line.so_dockey,
          so_product_code: line.so_product_code,
          so_product: texts.join(' . '),
          so_ori_qty: line.so_ori_qty,
          so_out_qty: line.so_out_qty,
          so_trans_qty: line.so_trans_qty,
          so_doc_date: line.so_doc_date,
          so_cust_code: line.so_cust_code,
          so_cust_name: customers.get(line.so_cust_code) ?? '',
        },
      ];
    });
  }, []);
