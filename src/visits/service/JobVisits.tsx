import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { getLastLocation } from '@/storage/access/deviceWriters';
import { DataList } from '@/widgets/DataList';
import { EmptyState } from '@/widgets/EmptyState';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { checkInNow } from './checkInNow';
import type { Job } from './jobs';
import { type JobVisit, VisitCard } from './VisitCard';

interface JobVisitsProps {
  job: Job;
  customer: string;
  visits: readonly JobVisit[];
  isLoading: boolean;
}

/** What came of a job so far. While nobody was there, a visit can begin at once. */
export const JobVisits = ({ job, customer, visits, isLoading }: JobVisitsProps) => {
  const texts = useTexts();
  const [here, setHere] = useState<{ latitude: number; longitude: number }>();
  useEffect(() => {
    getLastLocation().then(({ latitude, longitude }) => {
      if (latitude && longitude) setHere({ latitude, longitude });
    });
  }, []);
  if (isLoading) return <ActivityIndicator size="small" color={shade.accent} style={styles.busy} />;
  if (visits.length === 0) {
    return (
      <EmptyState
        text={jobText('no_visits')}
        action={{ text: texts.check_in_now.toUpperCase(), onPress: () => checkInNow(job) }}
      />
    );
  }
  return (
    <DataList
      rows={visits}
      keyOf={({ checkin_time }, index) => `${index} ${checkin_time}`}
      renderRow={(visit) => <VisitCard visit={visit} customer={customer} here={here} />}
    />
  );
};

const styles = StyleSheet.create({ busy: { padding: space.xl } });
