import * as downloads from './downloads';
import * as reports from './reports';
import * as requests from './requests';
import { transferConsignmentToAPI, transferMultipleOrderToAPI, transferOrderToAPI } from './transfers';

/** Requests to the back office and to the map services. */
export const NetworkManager = {
  ...downloads,
  ...reports,
  ...requests,
  transferConsignmentToAPI,
  transferMultipleOrderToAPI,
  transferOrderToAPI,
};
