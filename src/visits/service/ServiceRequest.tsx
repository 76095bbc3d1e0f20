import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { Pages } from '@/widgets/Pages';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { JobCalendar } from './JobCalendar';
import type { JobView } from './jobs';
import { NewRequest } from './NewRequest';
import { OngoingTaskWeek } from './OngoingTaskWeek';
import { PendingJobs } from './PendingJobs';
import { SCHEDULES, ServiceFooter } from './ServiceFooter';
import { useServiceJobs } from './useServiceJobs';

declare module '@/navigation/params' {
  interface ScreenParams {
    ServiceRequest: {
      /** A new value reloads the jobs. */
      refresh?: number;
    };
  }
}

const openJob = ({ unique_key }: JobView): void =>
  navigate('ServiceRequestDtl', { unique_key: unique_key ?? '' });

/** Service jobs: request, assign and view them by date. */
export const ServiceRequest = () => {
  const texts = useTexts();
  const { getParam } = useScreen<'ServiceRequest'>();
  const { lists, load, isLoading, technicians, isMember } = useServiceJobs(getParam('refresh'));
  const [page, setPage] = useState(SCHEDULES);
  const [showsOngoing, setShowsOngoing] = useState(false);
  const { ongoing, toComplete, toAssign } = lists;
  useHeader({
    title: texts.service_req,
    right: (
      <>
        {ongoing.length > 0 && (
          <Badge
            mainElement={
              <HeaderIcon
                iconType="material-community"
                name={showsOngoing ? 'timeline-clock-outline' : 'progress-clock'}
                label={jobText(showsOngoing ? 'calendar' : 'ongoing')}
                onPress={() => setShowsOngoing(!showsOngoing)}
              />
            }
            badgeElement={<CountBadge count={ongoing.length} />}
          />
        )}
        <HeaderIcon name="refresh" onPress={() => load()} />
      </>
    ),
  });
  return (
    <View style={styles.screen}>
      <Pages page={page}>
        <NewRequest technicians={technicians} onSent={load} />
        {showsOngoing ? (
          <OngoingTaskWeek data={ongoing} onPress={openJob} />
        ) : (
          <JobCalendar days={lists.days} onPress={openJob} />
        )}
        <PendingJobs toComplete={toComplete} toAssign={toAssign} onPress={openJob} />
      </Pages>
      <ServiceFooter
        page={page}
        isLoading={isLoading}
        pending={toComplete.length + toAssign.length}
        isMember={isMember}
        onPage={setPage}
      />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
