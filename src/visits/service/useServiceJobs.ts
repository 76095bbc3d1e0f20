import { useCallback, useEffect, useMemo, useState } from 'react';
import { NEW_SCHED } from '@/foundation/constants/events';
import { flags } from '@/foundation/state/flags';
import { v3api_getCustomerSched, v3api_getMobileModule } from '@/server/rest/v3api_getStored';
import { Heart } from '@/startup/Heart';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useEvent } from '@/widgets/useEvent';
import { type JobView, listJobs, readJobs } from './jobs';
import { eachTechnician, isMember, isTechnician } from './technicians';
import { useTechnicians } from './useTechnicians';

const NO_JOBS: readonly JobView[] = [];

/** The user's jobs and the available technicians, kept up to date while the screen is open. */
export const useServiceJobs = (opened: unknown) => {
  const me = activeSalesperson();
  const [loading, setLoading] = useState(0);
  /** Loads one job, or all of them. If that fails, the stored jobs remain. */
  const load = useCallback(async (id: string | number = 0): Promise<void> => {
    setLoading((before) => before + 1);
    await Promise.all([v3api_getCustomerSched(id), v3api_getMobileModule(Heart.refresh)]);
    setLoading((before) => before - 1);
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `opened` changes when the menu reopens the screen
  useEffect(() => {
    void load();
  }, [load, opened]);
  useEvent(NEW_SCHED, (told) => load((told as { readonly refresh: string | number }).refresh));

  const jobs = useStored((db) => readJobs(db, me), [me]) ?? NO_JOBS;
  const lists = useMemo(() => listJobs(jobs), [jobs]);
  const setting = flags.app_technicians;
  const technicians = useTechnicians();
  return {
    lists,
    load,
    isLoading: loading > 0,
    /** The people the user can assign jobs to. Technicians see everyone individually. */
    technicians: isTechnician(setting, me) ? eachTechnician(technicians) : technicians,
    isMember: isMember(setting, me),
  };
};
