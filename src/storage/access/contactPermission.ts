import { KEY_READ_CONTACTS } from '@/foundation/constants/keys';
import { YES } from '@/foundation/constants/values';
import { requestContacts } from '@/foundation/helper/permissions';
import { v3db_getPref } from './preferences';

/** Whether the phone's contacts may be read; asks unless the salesperson's preference says so. */
export const ReadContactPermission = async (): Promise<boolean> =>
  v3db_getPref(KEY_READ_CONTACTS) === YES || requestContacts();
