import { randomId } from '@/foundation/helper/ids';
import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import {
  dropUnsentRequests,
  keepServiceRequest,
  unansweredRequest,
  withPresentCode,
} from '@/outbox/kinds/serviceRequest';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { jobText } from '../schedules/jobTexts';
import type { jobForm } from './requestForm';

type JobForm = ReturnType<typeof jobForm>;

const isAnother = (customer: string): Promise<boolean> => {
  const { yes, no } = currentLanguage.language();
  return ask(jobText('another', { customer }), { yes, no });
};

/**
 * Requests a job without creating duplicates: if the reply was lost, the same request is sent again. If the
 * form has changed since, the office is asked whether it received the first request. Returns 'known' if it
 * did and nothing else was requested.
 */
export const sendRequest = async (
  db: CompanyStore,
  entered: JobForm,
  customer: string,
): Promise<'sent' | 'failed' | 'known'> => {
  const form = withPresentCode(db, entered);
  const { created_by: owner, cust_code } = form;
  const earlier = unansweredRequest(db, owner, cust_code);
  let id = earlier?.id ?? `SREQ${owner}-${randomId()}`;
  if (JSON.stringify(earlier?.form) !== JSON.stringify(form)) {
    const hasArrived = earlier ? await earlier.hasArrived() : false;
    if (hasArrived === undefined) return 'failed';
    if (hasArrived) {
      earlier?.settle();
      if (!(await isAnother(customer))) return 'known';
      id = `SREQ${owner}-${randomId()}`;
    }
    dropUnsentRequests(db, owner);
    keepServiceRequest(db, id, owner, form);
  }
  return (await send(db, 'serviceRequest', id)).isTaken ? 'sent' : 'failed';
};
