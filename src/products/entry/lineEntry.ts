import type { UdfFields } from '@/documents/fields/udf';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import type { WorkingDocument } from '@/documents/workingDocument';
import type { OutstandingInvoice } from '@/server/rest/replies';
import type { SpecialPrice } from '@/storage/readers/specialPrice';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { Figures } from '../pricing/calculators';
import type { PriorityPriceCandidate } from '../pricing/candidates';
import type { DiscountFields } from '../pricing/discountFields';
import type { EntrySettings } from './settings';

/** A row that was picked for a line, or an empty record. */
export type PickedRow = Readonly<Record<string, unknown>>;

export type ProductAttribute = Row<'product_attributes'>;
export type ChosenAttribute = Draft<'cart_item_attributes'>;

/** What is entered about a line. Fields on the screen keep their texts as they were typed. */
export interface LineEntry extends Omit<Figures, 'displayUnitPrice'> {
  readonly defUOM: string;
  /** What an empty price field stands for while no special price is reached. */
  readonly usualPrice?: PriorityPriceCandidate;
  /** Where the price in the field came from; its discounts stay when another is typed over it. */
  readonly takenPrice?: PriorityPriceCandidate;
  /** The unit that the price in the field is for. */
  readonly priceUnit: string;
  /** Those of the last sale, where the salesperson wants them filled in. */
  readonly lastDiscounts?: DiscountFields;
  readonly salesperson_remark: string;
  readonly udfSelections: readonly UdfFields[];
  /** What custom fields figures out, by the names that their formulas give it. */
  readonly udfValues: Readonly<Record<string, number>>;
  readonly project_no: PickedRow;
  readonly batch_no: PickedRow;
  readonly serial_no: PickedRow;
  readonly warehouse_code: string;
  readonly attributes: readonly ChosenAttribute[];
  readonly is_return: boolean;
  /** The invoice that returned goods were sold on. */
  readonly return_item: Partial<OutstandingInvoice>;
  /** The invoices to choose from are being loaded. */
  readonly awaitsInvoices: boolean;
  /** The price that the invoice's took the place of. */
  readonly beforeReturn?: Partial<LineEntry>;
  readonly priorityPriceInfo: readonly PriorityPriceCandidate[];
  /** The price, its unit or its mixed discount was chosen by hand: nothing changes them any more. */
  readonly userClicked: boolean;
  /** The discount fields hold what was entered; until then the discounts follow the price. */
  readonly isDiscountChosen: boolean;
  /** A figure was entered by hand, and what was seen beside it must stay true. */
  readonly isEntered: boolean;
  /** Earlier sales of the product to the customer, the last one first. */
  readonly history: readonly PriceHistoryRow[];
}

/** The product, and where the line belongs: all that stays as it is while the line is entered. */
export interface LineContext {
  readonly db: CompanyStore;
  readonly document: WorkingDocument;
  /** "" while no customer is chosen. */
  readonly custCode: string;
  readonly product: Partial<Row<'product_table'>> & { readonly product_code: string };
  /** The line that is changed; a new one has no id yet. */
  readonly lineId?: number;
  readonly units: readonly Row<'product_uom_price_table'>[];
  readonly offers: readonly SpecialPrice[];
  /** Only where a line's first discount goes by its quantity, at whatever price: the offers that say so. */
  readonly quantityDiscounts?: readonly SpecialPrice[];
  /** Today's discounts of the customer that go with prices without any. */
  readonly standing: readonly SpecialPrice[];
  /** A customer whose price is his own need not see that of others. */
  readonly showsListPrices: boolean;
  /** The salesperson's own; "" without one. */
  readonly warehouse: string;
  /** The product's variants, such as sizes. */
  readonly variants: readonly ProductAttribute[];
  /** The kinds of price, in the order in which they are tried. */
  readonly priority: readonly string[];
  readonly settings: EntrySettings;
  /** What the back office locks or hides. */
  readonly restrictions: readonly string[];
}

/** One thing that happens to the line: somebody enters something, or a reply comes in. */
export type Step = (entry: LineEntry, context: LineContext) => LineEntry;
