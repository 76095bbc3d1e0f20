import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { JobVisit } from '@/server/rest/replies';
import { getLastLocation } from '@/storage/access/deviceWriters';
import { Button } from '@/widgets/Button';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { checkInNow } from './checkInNow';
import type { Job } from './jobs';
import { VisitCard } from './VisitCard';

interface JobVisitsProps extends Pick<DataListProps<JobVisit>, 'rows' | 'error' | 'onRetry'> {
  job: Job;
  customer: string;
}

/** The visits made for a job. If there are none yet, a visit can be started here. */
export const JobVisits = ({ job, customer, ...list }: JobVisitsProps) => {
  const texts = useTexts();
  const [here, setHere] = useState<{ latitude: number; longitude: number }>();
  useEffect(() => {
    getLastLocation().then(({ latitude, longitude }) => {
      if (latitude && longitude) setHere({ latitude, longitude });
    });
  }, []);
  const begin = { text: texts.check_in_now.toUpperCase(), onPress: () => checkInNow(job) };
  return (
    <>
      <DataList
        {...list}
        keyOf={({ checkin_time }, index) => `${index} ${checkin_time}`}
        renderRow={(visit) => <VisitCard visit={visit} customer={customer} here={here} />}
        emptyText={jobText('no_visits')}
        emptyAction={begin}
      />
      {list.error && <Button {...begin} style={styles.begin} />}
    </>
  );
};

const styles = StyleSheet.create({ begin: { margin: space.m } });
