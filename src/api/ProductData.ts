import * as productRecords from './productRecords';

/** Writers of products and their stock. */
export const ProductData = { ...productRecords };
