/*
 * Turns jobs into functions that can be called singly, each run in a work of its own. The ending
 * becomes a flag: 'stored' and 'nothing' both count as success, only 'failed' gives `NO`. The
 * functions below leave out `isFirst`, so they don't run as first downloads.
 */
import { NO, type YesNo } from '@/foundation/constants/values';
import { yesNo } from '../replyFlags';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import type { Job, Options } from './Job';
import { inWork } from './work';

/** Downloads of single data sets. They return `NO` if not everything could be stored. */

export const alone =
  (job: Job, isFirst = false) =>
  (options?: Options): Promise<YesNo> =>
    inWork<YesNo>(async (work) => yesNo((await job.run(work, options)) !== 'failed'), NO, isFirst);

export const downloadGeneralInfo = alone(company.generalInfo);
export const downloadPromotionBanner = alone(company.banners);

export const downloadCustomerList = alone(customer.customers);
export const downloadSalespersonCustomerRelationList = alone(customer.relations);
export const downloadMultiSalespersonCustomerBranch = alone(customer.branches);
export const downloadCustomerInfo = alone(customer.ownCustomer);
