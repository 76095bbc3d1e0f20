import * as downloads from './downloads';
import { downloadInvoiceList } from './invoices';
import * as lastPrices from './lastPrices';
import * as pages from './pages';
import * as places from './places';
import * as reports from './reports';
import * as requests from './requests';
import {
  transferCheckInToAPI,
  transferConsignmentToAPI,
  transferMultipleOrderToAPI,
  transferOrderToAPI,
  transferPaymentToAPI,
  transferStockTakeToAPI,
  transferStockTransferToAPI,
} from './transfers';

/** Requests to the server and the map services. */
export const NetworkManager = {
  ...downloads,
  ...pages,
  ...places,
  ...reports,
  downloadInvoiceList,
  ...lastPrices,
  ...requests,
  transferCheckInToAPI,
  transferConsignmentToAPI,
  transferMultipleOrderToAPI,
  transferOrderToAPI,
  transferPaymentToAPI,
  transferStockTakeToAPI,
  transferStockTransferToAPI,
};
