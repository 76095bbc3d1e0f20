import * as customers from './customers';
import * as priceHistory from './priceHistory';
import * as prices from './prices';
import * as productCards from './productCards';
import * as productPages from './productPages';
import * as productSearch from './productSearch';
import * as products from './products';

/** Everything that screens read from the active company's database. */
export const SelectData = {
  ...customers,
  ...products,
  ...productSearch,
  ...productPages,
  ...productCards,
  ...prices,
  ...priceHistory,
};
