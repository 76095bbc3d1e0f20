import { countNumberOfStockTake, getEventCartCount } from './counts';
import * as productRecords from './productRecords';

/** Writes products and their stock. */
export const ProductData = { ...productRecords, countNumberOfStockTake, getEventCartCount };
