import type { UdfFields } from '@/documents/fields/udf';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import type { WorkingDocument } from '@/documents/workingDocument';
import type { OutstandingInvoice } from '@/server/rest/replies';
import type { SpecialPrice } from '@/storage/readers/specialPrice';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { Figures } from '../pricing/calculators';
import type { DiscountFields } from '../pricing/discountFields';
import type { PriorityPriceCandidate } from '../pricing/priceCandidates';
import type { EntrySettings } from './entrySettings';

/** A selected record, or an empty object. */
export type PickedRow = Readonly<Record<string, unknown>>;

export type ProductAttribute = Row<'product_attributes'>;
export type ChosenAttribute = Draft<'cart_item_attributes'>;

/** The entered data of a line. Text fields keep their text as typed. */
export interface LineEntry extends Omit<Figures, 'displayUnitPrice'> {
  readonly defUOM: string;
  /** Applies while the price field is empty and no special price is reached. */
  readonly usualPrice?: PriorityPriceCandidate;
  /** The source of the price in the field. Its discounts still apply after the user types another price. */
  readonly takenPrice?: PriorityPriceCandidate;
  /** The unit of the price in the field. */
  readonly priceUnit: string;
  /** Discounts of the last sale, if the salesperson's settings use them. */
  readonly lastDiscounts?: DiscountFields;
  readonly salesperson_remark: string;
  readonly udfSelections: readonly UdfFields[];
  /** Results of formulas in user-defined fields, by name. */
  readonly udfValues: Readonly<Record<string, number>>;
  readonly project_no: PickedRow;
  readonly batch_no: PickedRow;
  readonly serial_no: PickedRow;
  readonly warehouse_code: string;
  /** The field holds a text that isn't a length. `unit_length` is then the last one that was. */
  readonly isLengthWrong?: boolean;
  readonly attributes: readonly ChosenAttribute[];
  readonly is_return: boolean;
  /** The invoice on which returned goods were sold. */
  readonly return_item: Partial<OutstandingInvoice>;
  /** True while the invoices for a return are loading. */
  readonly awaitsInvoices: boolean;
  /** The price fields before an invoice replaced them. */
  readonly beforeReturn?: Partial<LineEntry>;
  readonly priorityPriceInfo: readonly PriorityPriceCandidate[];
  /** The user has selected the price, unit or mixed discount, so it is no longer updated automatically. */
  readonly userClicked: boolean;
  /** True once the user has entered a discount. Until then the discounts follow the price. */
  readonly isDiscountChosen: boolean;
  /** True once the user has entered a figure. Values shown beside it must not change afterwards. */
  readonly isEntered: boolean;
  /** Earlier sales of the product to the customer, newest first. */
  readonly history: readonly PriceHistoryRow[];
}

/** Data that doesn't change while a line is entered. */
export interface LineContext {
  readonly db: CompanyStore;
  readonly document: WorkingDocument;
  /** Empty if no customer is selected. */
  readonly custCode: string;
  readonly product: Partial<Row<'product_table'>> & { readonly product_code: string };
  /** The id of an existing line; undefined for a new one. */
  readonly lineId?: number;
  readonly units: readonly Row<'product_uom_price_table'>[];
  readonly offers: readonly SpecialPrice[];
  /** Set if the company's first discount depends on the quantity, whatever the price. */
  readonly quantityDiscounts?: readonly SpecialPrice[];
  /** Current discounts of the customer, for prices without their own discount. */
  readonly standing: readonly SpecialPrice[];
  /** The company may hide list prices from customers with special prices. */
  readonly showsListPrices: boolean;
  /** The salesperson's default warehouse, or an empty text. */
  readonly warehouse: string;
  /** The product's variants, such as sizes. */
  readonly variants: readonly ProductAttribute[];
  /** Kinds of price in order of preference. */
  readonly priority: readonly string[];
  readonly settings: EntrySettings;
  /** Fields that the back office locks or hides. */
  readonly restrictions: readonly string[];
}

/** A change to the line by the user or a reply from the back office. */
export type Step = (entry: LineEntry, context: LineContext) => LineEntry;
