import { requestContacts } from '@/foundation/helper/permissions';
import { readPreference } from './userPreferences';

/** Whether the phone's contacts may be read; asks unless the salesperson's preference says so. */
export const ReadContactPermission = async (): Promise<boolean> =>
  readPreference('readsContacts') || requestContacts();
