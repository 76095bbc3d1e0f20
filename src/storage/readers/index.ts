import * as cartExtras from './cartExtras';
import * as catalogue from './catalogue';
import * as catalogueFilter from './catalogueFilter';
import * as catalogueFilterOld from './catalogueFilterOld';
import * as categories from './categories';
import * as consignments from './consignments';
import * as customers from './customers';
import * as documents from './documents';
import * as documentTemplates from './documentTemplates';
import * as downloadLog from './downloadLog';
import * as fieldWork from './fieldWork';
import * as lineDetails from './lineDetails';
import * as lines from './lines';
import * as outstanding from './outstanding';
import * as packages from './packages';
import * as payments from './payments';
import * as priceHistory from './priceHistory';
import * as prices from './prices';
import * as productCards from './productCards';
import * as productFields from './productFields';
import * as productPages from './productPages';
import * as productSearch from './productSearch';
import * as products from './products';
import * as selfOrder from './selfOrder';
import * as settings from './settings';
import * as uploads from './uploads';

/** Everything that screens read from the active company's database. */
export const SelectData = {
  ...customers,
  ...products,
  ...productSearch,
  ...productPages,
  ...productCards,
  ...prices,
  ...priceHistory,
  ...cartExtras,
  ...catalogue,
  ...catalogueFilter,
  ...catalogueFilterOld,
  ...categories,
  ...consignments,
  ...documentTemplates,
  ...documents,
  ...downloadLog,
  ...fieldWork,
  ...lineDetails,
  ...lines,
  ...outstanding,
  ...packages,
  ...payments,
  ...productFields,
  ...selfOrder,
  ...settings,
  ...uploads,
};
