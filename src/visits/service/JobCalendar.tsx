/*
 * Shows jobs in a month calendar, as marks on a day and as cards once the day is expanded. Both
 * look the jobs up by date, so the keys of `days` must be written as YYYY-MM-DD.
 */
import { writeDate } from '@/foundation/helper/datePatterns';
import { flags } from '@/foundation/state/flags';
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { EmptyState } from '@/widgets/EmptyState';
import { jobText } from '../schedules/jobTexts';
import { JobCard } from './JobCard';
import { DONE, type JobLists, type JobView, sortUsingConfig } from './jobs';

interface JobCalendarProps extends Pick<JobLists, 'days'> {
  onPress: (job: JobView) => void;
}

const { Events, makeEvent } = VTFlatCalendar;
/**
 * One shared list, so days without jobs don't get a new array on each render.
 */
const NONE: readonly JobView[] = [];

/** Jobs by month. A tap on a day lists its jobs. */
export const JobCalendar = ({ days, onPress }: JobCalendarProps) => {
  const jobsOn = (day: Date) => days.get(writeDate(day, 'YYYY-MM-DD')) ?? NONE;
  return (
    <VTFlatCalendar
      onDayEvent={(day) => <Events {...makeEvent(day, jobsOn(day), 'sched_date', 'sched_status', 0, DONE)} />}
      onRenderExpanded={(day, close) => {
        // Sorted just for the cards. The marks take the jobs in the order of `days`.
        const jobs = sortUsingConfig(jobsOn(day), flags.app_service_request_udf);
        if (jobs.length === 0) return [<EmptyState key="none" text={jobText('no_jobs')} />];
        return jobs.map((job) => (
          <JobCard
            key={job.unique_key}
            job={job}
            onPress={(chosen) => {
              // Closes the expanded day before the parent handles the chosen job.
              close();
              onPress(chosen);
            }}
          />
        ));
      }}
    />
  );
};
