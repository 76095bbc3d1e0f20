import * as downloads from './downloads';
import { downloadInvoiceList } from './invoices';
import * as pages from './pages';
import * as places from './places';
import * as reports from './reports';
import * as requests from './requests';
import { transferConsignmentToAPI, transferMultipleOrderToAPI, transferOrderToAPI } from './transfers';

/** Requests to the server and the map services. */
export const NetworkManager = {
  ...downloads,
  ...pages,
  ...places,
  ...reports,
  downloadInvoiceList,
  ...requests,
  transferConsignmentToAPI,
  transferMultipleOrderToAPI,
  transferOrderToAPI,
};
