import { YES } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { currentPosition, type Position } from '@/platform/location';
import { readPreference } from '@/storage/access/userPreferences';

const FIX =
  device.os === 'ios'
    ? { precise: true, timeout: 20_000, maximumAge: 1_000 }
    : { precise: false, timeout: 2_000_000, maximumAge: 100_000 };

/** The current position, if the company records it and the user has agreed to share it. */
export const agreedPosition = async (): Promise<Position | null> =>
  flags.app_location === YES && readPreference('sharesLocation') ? currentPosition(FIX) : null;
