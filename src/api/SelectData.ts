import * as catalogue from './catalogue';
import * as catalogueFilter from './catalogueFilter';
import * as catalogueFilterOld from './catalogueFilterOld';
import * as categories from './categories';
import { countNumberOfPayment } from './counts';
import * as customers from './customers';
import * as documentLines from './documentLines';
import * as documents from './documents';
import * as fieldWork from './fieldWork';
import * as outstanding from './outstanding';
import * as packages from './packages';
import * as payments from './payments';
import * as prices from './prices';
import * as productCards from './productCards';
import * as productSearch from './productSearch';
import * as products from './products';
import { doWeHaveOrderForThisCustomer } from './savedDocuments';
import * as selfOrder from './selfOrder';
import * as settings from './settings';
import * as uploads from './uploads';

/** Reads the active company's database. */
export const SelectData = {
  ...catalogue,
  ...catalogueFilter,
  ...catalogueFilterOld,
  ...categories,
  countNumberOfPayment,
  ...customers,
  ...documentLines,
  ...documents,
  doWeHaveOrderForThisCustomer,
  ...fieldWork,
  ...outstanding,
  ...packages,
  ...payments,
  ...prices,
  ...productCards,
  ...productSearch,
  ...products,
  ...selfOrder,
  ...settings,
  ...uploads,
};
