import type { WorkingDocument } from '@/documents/workingDocument';
import { YES } from '@/foundation/constants/flags';
import { KEY_DETECT_LOCATION } from '@/foundation/constants/keys';
import { flags } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { deviceStore } from '@/platform/deviceStore';
import { currentPosition } from '@/platform/location';

const FIX =
  device.os === 'ios'
    ? { precise: true, timeout: 20_000, maximumAge: 1_000 }
    : { precise: false, timeout: 2_000_000, maximumAge: 100_000 };

/** Notes where a document is taken, if the company wants it and the user has agreed; the drawer asks him. */
export const noteLocation = async (document: WorkingDocument): Promise<void> => {
  if (flags.app_location !== YES || deviceStore.get(KEY_DETECT_LOCATION) !== YES) return;
  const number = document.number();
  const position = await currentPosition(FIX);
  if (position && document.number() === number) document.locate(position.latitude, position.longitude);
};
