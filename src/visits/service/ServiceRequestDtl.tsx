import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { offerToRetry } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { v3api_getCheckinActivity } from '@/server/rest/v3api_get';
import { v3api_postSchedLog } from '@/server/rest/v3api_post';
import { watchWork } from '@/server/watchWork';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { errorTexts } from '@/widgets/errorTexts';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { Pages } from '@/widgets/Pages';
import { Resting } from '@/widgets/Resting';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { shade, TOUCH } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { deleteJob } from './changeJob';
import { JobDetails } from './JobDetails';
import { JobVisits } from './JobVisits';
import { type JobDisplay, readJobDisplay } from './jobDisplay';
import { mayChange } from './jobs';
import { SeenBy } from './SeenBy';
import { useJobEdit } from './useJobEdit';

declare module '@/navigation/params' {
  interface ScreenParams {
    ServiceRequestDtl: {
      /** Identifies the job. */
      unique_key: string;
    };
  }
}

const NOTHING = { images: [], visit_report: [], seen_log: [] };

const JobPages = ({ shown }: { shown: JobDisplay }) => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const { job, customer } = shown;
  const { id } = job;
  const me = activeSalesperson();
  const canEdit = mayChange(job, me);
  const [page, setPage] = useState(0);
  const [isDeleting, setDeleting] = useState(false);
  const editor = useJobEdit(shown, goBack);
  const { answer, askAgain } = useAnswer(String(id), () => v3api_getCheckinActivity(id ?? 0));
  const activity = answer === true ? NOTHING : answer || undefined;
  const failure = { error: answer === false ? errorTexts().noAnswer : undefined, onRetry: askAgain };
  useEffect(() => {
    void v3api_postSchedLog({ sched_id: id, sched_seen_by: me, sched_note: '' });
  }, [id, me]);

  const remove = async (): Promise<void> => {
    const isStillAtWork = watchWork();
    setDeleting(true);
    const isDeleted = await deleteJob(job);
    setDeleting(false);
    if (!isStillAtWork()) return;
    if (!isDeleted) return offerToRetry(currentLanguage.language().action_fail, remove);
    editor.allowLeaving();
    goBack();
  };
  const deleteButton = isDeleting ? (
    <ActivityIndicator size="small" color={shade.quiet} style={styles.busy} />
  ) : (
    <HeaderIcon name="delete" color={shade.danger} onPress={remove} />
  );
  useHeader({ title: texts.service_req, right: canEdit ? deleteButton : undefined });
  return (
    <Resting isResting={editor.isSaving} style={styles.screen}>
      <Pages page={page}>
        <JobDetails
          shown={shown}
          editor={editor}
          canEdit={canEdit}
          photos={activity?.images ?? NOTHING.images}
          onLeave={goBack}
        />
        <JobVisits job={job} customer={customer} rows={activity?.visit_report} {...failure} />
        <SeenBy rows={activity?.seen_log} me={me} {...failure} />
      </Pages>
      <SegmentedTabs
        tabs={[jobText('details'), jobText('check_in'), jobText('seen_by')]}
        currentTab={page}
        onTabPress={setPage}
      />
    </Resting>
  );
};

/** A service job with its details, its visits and the users who opened it. */
export const ServiceRequestDtl = () => {
  const { getParam, goBack } = useScreen<'ServiceRequestDtl'>();
  const { schedules } = useTexts();
  const unique_key = getParam('unique_key', '');
  const shown = useStored((db) => readJobDisplay(db, unique_key));
  return shown ? (
    <JobPages shown={shown} />
  ) : (
    <EmptyState text={jobText('gone')} action={{ text: schedules, onPress: goBack }} />
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  busy: { width: TOUCH },
});
