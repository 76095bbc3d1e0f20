import { permissionText } from '@/foundation/helper/permissionTexts';
import { tell } from '@/foundation/messages';
import { messageOf } from '@/platform/messageOf';
import { type Explanation, requestPermission } from '@/platform/permissions';
import { readPreference } from '@/storage/access/userPreferences';

const access = (message: string): Explanation => ({
  title: 'VTv2',
  message,
  buttonNegative: permissionText('cancel'),
  buttonPositive: 'OK',
});

/** Tells the user if access was denied or the request failed. */
const requestAccess = async (kind: 'contacts' | 'storage', message: string): Promise<boolean> => {
  try {
    if (await requestPermission(kind, access(message))) return true;
    await tell(permissionText('phone_setting'));
  } catch (error) {
    await tell(messageOf(error));
  }
  return false;
};

const requestContacts = (): Promise<boolean> => requestAccess('contacts', permissionText('contacts'));

export const ReadImagePermission = async (): Promise<void> => {
  await requestAccess('storage', permissionText('images'));
};

/** Whether the phone's contacts may be read. Asks the user unless they allowed it in the settings. */
export const ReadContactPermission = async (): Promise<boolean> =>
  readPreference('readsContacts') || requestContacts();
