/*
 * Turns the server's visits into rows of `lastcheckin`, dropping those without a customer or a
 * usable date, and passes the outcome of `storeEach` through `yesNo`.
 */
import { storeEach } from '@/storage/access/storeEach';
import { asText, recordsOf } from '@/storage/access/toRow';
import { yesNo } from '../replyFlags';
import type { Writer } from './writer';

const NEVER = '0000-00-00 00:00:00';

/** The last visit to each customer, without the time. */
export const storeLastCheckins: Writer = (db, visits) => {
  const rows = recordsOf(visits).flatMap(({ cust_code, meeting_person, updated_at }) => {
    // Text that is no date gives an invalid `Date`, whose time is `NaN`, so the record is dropped
    // below.
    const day = new Date(asText(updated_at).slice(0, 10));
    if (!cust_code || updated_at === NEVER || Number.isNaN(day.getTime())) return [];
    return [{ cust_code: asText(cust_code), meeting_person: asText(meeting_person), updated_at: day }];
  });
  return yesNo(storeEach(db, 'lastcheckin', rows));
};
