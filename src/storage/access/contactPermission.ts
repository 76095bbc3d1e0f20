import { requestContacts } from '@/foundation/helper/permissions';
import { readPreference } from './userPreferences';

/** Whether the phone's contacts may be read. Asks the user unless they allowed it in the settings. */
export const ReadContactPermission = async (): Promise<boolean> =>
  readPreference('readsContacts') || requestContacts();
