import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { JobCard } from './JobCard';
import type { JobLists, JobView } from './jobs';

interface PendingJobsProps extends Pick<JobLists, 'toComplete' | 'toAssign'> {
  onPress: (job: JobView) => void;
}

/** Jobs to complete, and jobs to assign. */
export const PendingJobs = ({ toComplete, toAssign, onPress }: PendingJobsProps) => {
  const texts = useTexts();
  const [tab, setTab] = useState(0);
  const tabs = [
    { title: texts.to_complete, component: () => <CountBadge count={toComplete.length} /> },
    { title: texts.to_assign, component: () => <CountBadge count={toAssign.length} /> },
  ];
  return (
    <View style={styles.page}>
      <SegmentedTabs tabs={tabs} currentTab={tab} onTabPress={setTab} />
      <DataList
        rows={tab === 0 ? toComplete : toAssign}
        keyOf={({ unique_key }) => unique_key ?? ''}
        emptyText={jobText('none_pending')}
        renderRow={(job) => <JobCard job={job} onPress={onPress} />}
        contentContainerStyle={styles.list}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  list: { paddingBottom: space.l },
});
