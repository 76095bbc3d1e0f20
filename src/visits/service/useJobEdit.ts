import { useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { getWhatsappLocation } from '@/foundation/helper/geo';
import { parseJson } from '@/foundation/helper/parseJson';
import { askToRetry, notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { useIsConnected } from '@/navigation/useIsConnected';
import { geocoding } from '@/server/pages/maps';
import { activeSalesperson } from '@/storage/files/companyList';
import type { SitePlaceDesc } from '../schedules/placeDesc';
import { type JobEdit, moveJob, saveJob } from './changeJob';
import type { Job } from './jobs';

const placeIn = (text: string | null): SitePlaceDesc | undefined => {
  const place = parseJson(text);
  const isPlace = typeof place === 'object' && place !== null && Object.keys(place).length > 0;
  return isPlace ? (place as SitePlaceDesc) : undefined;
};

const editOf = (job: Job): JobEdit => ({
  techChosen: 0,
  newNote: job.sched_note ?? '',
  siteAddress: job.site_location ?? '',
  siteAddressDesc: placeIn(job.site_location_desc),
  sitePic: job.site_in_charge ?? '',
  siteContact: job.site_in_charge_contact ?? '',
});

/** The changes being made to a job. They are kept until the screen closes, even when editing stops. */
export const useJobEdit = (job: Job, onSaved: () => void) => {
  const isConnected = useIsConnected();
  const [isEditing, setEditing] = useState(false);
  const [edit, setEdit] = useState(() => editOf(job));
  const change = (changed: Partial<JobEdit>): void => setEdit((before) => ({ ...before, ...changed }));

  /** Replaces a map link with the address it points to. */
  const typeAddress = async (typed: string): Promise<void> => {
    change({ siteAddress: typed });
    const position = isConnected && getWhatsappLocation(typed);
    const address = position ? await geocoding(position) : NO;
    if (address === NO) return;
    setEdit((before) => (before.siteAddress === typed ? { ...before, siteAddress: address } : before));
  };
  const save = async (): Promise<void> => {
    const { update_success, action_fail } = currentLanguage.language();
    if (!(await saveJob(job, edit, activeSalesperson()))) {
      return (await askToRetry(action_fail)) ? save() : undefined;
    }
    onSaved();
    return notify(update_success);
  };
  return {
    isEditing,
    setEditing,
    edit,
    change,
    typeAddress,
    save,
    /** A new time is sent at once. */
    move: (time: Date): Promise<void> => {
      change({ scheduleDate: time });
      return moveJob(job, time);
    },
  };
};
