/*
 * Copies rows of last selling prices into two record classes. toPriceHistory carries cust_code,
 * product_code and unit_uom and keeps the row's salesperson; toLastSellingAPIObj carries ids
 * instead and takes the salesperson from its caller. Both pass the row's three discounts on under
 * the product_disc names.
 */
import type { Row } from '../schema/tables';

/** Last selling prices in the formats of the back office and of lists. */

export type LastSelling = Row<'last_sellingprice_table'>;

/** The order of the fields determines their order in the request. */
export class PriceHistory {
  /**
   * Parameter properties are created in the order of this list, so moving one changes the output
   * of JSON.stringify. The calls are positional, too: neighbours of the same type, such as the
   * three discounts, can be swapped without a type error.
   */
  constructor(
    readonly salesperson_id: number,
    readonly product_code: string | null,
    readonly product_unit_price: number | null,
    readonly product_disc_1: number | null,
    readonly product_disc_2: number | null,
    readonly product_disc_3: number | null,
    readonly unit_uom: string | null,
    readonly cust_code: string | null,
    readonly quantity: number,
    readonly discount_method: string | null,
    readonly last_selling_date: string | null,
    readonly salesperson_remark: string | null,
  ) {}
}

/** The older format, in which the order of the fields matters, too. */
export class LastSellingAPIObj {
  constructor(
    readonly salesperson_id: number | string,
    readonly product_id: number,
    readonly product_unit_price: number | null,
    readonly product_disc_1: number | null,
    readonly product_disc_2: number | null,
    readonly product_disc_3: number | null,
    readonly uom_id: number,
    readonly cust_id: number,
    readonly quantity: number,
    readonly discount: number | null,
    readonly discount_method: string | null,
    readonly last_selling_date: string | null,
  ) {}
}

export const toPriceHistory = (row: LastSelling): PriceHistory =>
  new PriceHistory(
    row.salesperson_id,
    row.product_code,
    row.product_unit_price,
    row.discount_1,
    row.discount_2,
    row.discount_3,
    row.unit_uom,
    row.cust_code,
    row.quantity,
    row.discount_method,
    row.last_selling_date,
    row.sp_remark,
  );

/**
 * The first discount is passed twice: a discount_1 of 5 fills both product_disc_1 and discount.
 */
export const toLastSellingAPIObj = (row: LastSelling, salespersonId: number | string): LastSellingAPIObj =>
  new LastSellingAPIObj(
    salespersonId,
    row.product_id,
    row.product_unit_price,
    row.discount_1,
    row.discount_2,
    row.discount_3,
    row.uom_id,
    row.cust_id,
    row.quantity,
    row.discount_1,
    row.discount_method,
    row.last_selling_date,
  );
