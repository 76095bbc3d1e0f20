import { REQ_ONESIGNAL } from '@/foundation/constants/endpoints';
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { device } from '@/platform/device';
import { SHARED_PUSH_ID } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import {
  activeCompany,
  activeSalesperson,
  activeUsername,
  isActiveCustomer,
} from '@/storage/files/companyList';
import { isOne, yesNo } from '../replyFlags';
import { watchWork } from '../watchWork';
import { updateDeviceToken } from '../writers/logins';
import { type ActionReply, sendAction } from './client';

/** Registers devices with the server, which may lock them for a user. */

export interface Registration {
  /** Whether the user is locked out of this device. */
  readonly isRefused: boolean;
  /** Call this after the login. The server's device id becomes part of the user's document numbers. */
  readonly keep: () => Promise<void>;
}

interface User {
  readonly client: string;
  readonly loginId: string | number;
  readonly username: string;
  readonly isCustomer: boolean;
}

/** `undefined` if the server doesn't reply. */
export const askToRegister = async (
  { client, loginId, username, isCustomer }: User,
  device_token: string,
  version: string,
): Promise<Registration | undefined> => {
  const object = {
    login_id: loginId,
    device_token,
    version,
    username,
    checkLock: YES,
    os: device.os,
    // The server expects the opposite value.
    is_selforder: isCustomer ? 'no' : 'yes',
  };
  const answer = await sendAction<ActionReply<{ unique?: string; lock?: string | number }>>(
    REQ_ONESIGNAL,
    { object },
    client,
  );
  const result = answer.ok ? answer.reply.result : undefined;
  if (!result) return undefined;
  return {
    isRefused: isOne(result.lock),
    keep: () =>
      updateDeviceToken({
        login_id: loginId,
        device_token,
        // Both phones get the same number, so their documents would get the same numbers.
        server_device_id: device_token === deviceStore.get(SHARED_PUSH_ID) ? undefined : result.unique,
      }),
  };
};

/** Registers this device for the current user. Returns `YES` if the user is locked out. */
export const registerDeviceForPush = async (playerId: string, version: string): Promise<YesNo> => {
  const loginId = activeSalesperson();
  if (!(loginId > 0)) return NO;
  const stillAtWork = watchWork();
  const user = {
    client: activeCompany(),
    loginId,
    username: activeUsername(),
    isCustomer: isActiveCustomer(),
  };
  const registration = await askToRegister(user, playerId, version);
  if (!registration || !stillAtWork()) return NO;
  await registration.keep();
  return yesNo(registration.isRefused);
};
