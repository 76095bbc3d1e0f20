/*
 * Turns one cart line into the texts of a receipt. `printLine` looks up the product and its unit,
 * has `labelOf` write the description, and formats the amounts. Beside the texts it returns raw
 * values in `itemObj` and `taxed`, from which the caller calculates the document's totals.
 */
import { FOC } from '@/foundation/constants/values';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { sstCalcDef } from '@/foundation/helper/tax';
import { stripUnwantedString } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import type { ReceiptSwitches } from '@/output/contentSwitches/receiptSwitches';
import { printedDiscount } from '@/output/printer/printData';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The lines on the receipts of thermal printers. "@n" is a line break. */

export interface LineToPrint extends Partial<Omit<Row<'order_cart_table'>, 'children' | 'unit_price'>> {
  readonly unit_price?: number | null;
  /** Used if the line has no unit. */
  readonly product_uom?: string;
  /**
   * Only the first child is read, for the free quantity.
   */
  readonly children?: readonly Partial<Row<'order_cart_child'>>[];
}

const labelOf = (line: LineToPrint, barcode: string, shown: ReceiptSwitches): string => {
  // A hidden code is empty, which also keeps it out of the name below.
  const code = shown.product_code === false ? '' : (line.product_code ?? '');
  const isCodeOnly = isOn(flags.app_bt_show_code);
  const name =
    isOn(flags.app_bt_include_itemcode) && code ? `${code} . ${line.product_name}` : line.product_name;
  const remark = isCodeOnly ? '' : stripUnwantedString(line.product_remark);
  const showsBarcode = isOn(flags.app_bt_barcode) && shown.QR_Code !== false && barcode !== '';
  return `${isCodeOnly ? code : name} ${remark && `(${remark})`}${showsBarcode ? `@n[|||] ${barcode}` : ''}`;
};

export const printLine = (db: CompanyStore, line: LineToPrint, place: number, shown: ReceiptSwitches) => {
  // The defaults replace undefined only. With 0 for a missing subtotal, the caller's sum stays a
  // number.
  const { product_code = '', unit_price, sub_total = 0 } = line;
  const product = db.get('product_table', product_code);
  // An empty unit also falls back to `product_uom`.
  const unit_uom = line.unit_uom || (line.product_uom ?? '');
  const quantity = line.quantity ?? 1;
  // The barcode of the active unit comes before the product's, which is used if the unit has none.
  const [unit] = db
    .from('product_uom_price_table')
    .where({ product_code, product_uom: unit_uom, active_status: 1 })
    .pick('QR_code');
  const [free] = line.children ?? [];
  // Hiding totals affects the texts only; `itemObj` and `taxed` keep their amounts.
  const isPriced = !isOn(flags.app_hide_total);
  const price = shownAmount(unit_price) + printedDiscount(line);
  const amount = isPriced ? shownAmount(sub_total) : '';
  const foc_remark = free?.child_remark === FOC ? `+${free.child_qty}(FOC)` : '';
  // `place` counts from 0, so the first line is printed as "1.". For 3 CTN with 1 free, `quantity`
  // is '3CTN+1(FOC)'; without prices, `price` is '3 CTN'.
  return {
    item: `${place + 1}. ${labelOf(line, unit?.QR_code || (product?.QR_code ?? ''), shown)}`,
    price: isPriced ? `${price} x ${quantity}${unit_uom}` : `${quantity} ${unit_uom}`,
    total: amount,
    unit_price: isPriced ? price : '-',
    quantity: `${quantity}${unit_uom}${foc_remark}`,
    sub_total: amount,
    remark: isOn(flags.app_bt_show_remark) ? (line.salesperson_remark ?? '') : '',
    foc_remark,
    print_line: '',
    itemObj: {
      product_code: product?.product_code,
      product_name: product?.product_name,
      QR_code: product?.QR_code,
      category_id: product?.category_id,
      unit_price,
      unit_uom,
      sub_total,
      salesperson_remark: line.salesperson_remark ?? '',
      quantity,
      is_dob: line.is_dob ?? false,
      is_exchange: line.is_exchange ?? false,
    },
    taxed: sstCalcDef(sub_total, product?.sst_amount),
  };
};
