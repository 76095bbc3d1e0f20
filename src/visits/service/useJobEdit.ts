import { useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { getWhatsappLocation } from '@/foundation/helper/geo';
import { notify, offerToRetry, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { useAskToDrop } from '@/navigation/useAskToDrop';
import { useIsConnected } from '@/navigation/useIsConnected';
import { tellResult, type UserState, watchUser } from '@/navigation/watchUser';
import { geocoding } from '@/server/pages/maps';
import { watchWork } from '@/server/watchWork';
import { activeSalesperson } from '@/storage/files/companyList';
import { useIsOpen } from '@/widgets/useIsOpen';
import { useLatest } from '@/widgets/useLatest';
import { jobText } from '../schedules/jobTexts';
import { editOf, type JobEdit, moveJob, saveJob } from './changeJob';
import type { JobDisplay } from './jobDisplay';

/**
 * The changes being made to a job. They are kept until the screen closes, even when editing stops. Asks before
 * they are lost, unless `allowLeaving` was called.
 */
export const useJobEdit = ({ job, customer }: JobDisplay, onSaved: () => void) => {
  const isConnected = useIsConnected();
  const [isEditing, setEditing] = useState(false);
  const [changes, setChanges] = useState<Partial<JobEdit>>({});
  const change = (changed: Partial<JobEdit>): void => setChanges((before) => ({ ...before, ...changed }));

  /** The new time that only SAVE can send now. */
  const [unsentTime, setUnsentTime] = useState<Date>();
  // Other new times are already sent.
  const { scheduleDate, ...others } = changes;
  const unsaved = scheduleDate === unsentTime ? changes : others;
  const allowLeaving = useAskToDrop(isEditing ? unsaved : {});

  /** Replaces a map link with the address it points to. */
  const typeAddress = async (typed: string): Promise<void> => {
    change({ siteAddress: typed });
    const position = isConnected && getWhatsappLocation(typed);
    const address = position ? await geocoding(position) : NO;
    if (address === NO) return;
    setChanges((before) => (before.siteAddress === typed ? { ...before, siteAddress: address } : before));
  };
  const [isFinding, setFinding] = useState(false);
  const [isSaving, setSaving] = useState(false);
  const save = async (): Promise<void> => {
    const { update_success, action_fail } = currentLanguage.language();
    const isStillAtWork = watchWork();
    setSaving(true);
    const result = await saveJob(job, changes, activeSalesperson());
    setSaving(false);
    // Another user would repeat it in their own name.
    if (!isStillAtWork()) return;
    if (result === 'failed') return offerToRetry(action_fail, save);
    allowLeaving();
    onSaved();
    return result === 'saved' ? notify(update_success) : tell(jobText('deleted'), 'danger');
  };
  const isOpen = useIsOpen();
  /** Offers no retry: that could send this time over a newer one. */
  const tellUnsent = useLatest((time: Date, user: UserState): void => {
    if (scheduleDate && scheduleDate !== time) return;
    const canSave = isEditing && isOpen();
    if (canSave) setUnsentTime(time);
    else change({ scheduleDate: undefined });
    tellResult(user, jobText(canSave ? 'time_unsent' : 'time_unsaved', { customer }), 'bad');
  });
  return {
    isEditing,
    setEditing,
    /** Whether the details of a new place are still being fetched. */
    isFinding,
    setFinding,
    isSaving,
    edit: editOf(job, changes),
    change,
    typeAddress,
    save,
    allowLeaving,
    /** A new time is sent at once. */
    move: async (time: Date): Promise<void> => {
      const userState = watchUser();
      change({ scheduleDate: time });
      if (!(await moveJob(job, time))) tellUnsent(time, userState());
    },
  };
};

export type JobEditor = ReturnType<typeof useJobEdit>;
