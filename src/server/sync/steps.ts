import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { Ending, Job, Options } from './Job';
import type { Work } from './work';

/** Runs several jobs as one download with a common progress. */

export interface Step {
  readonly job: Job;
  /** Earlier steps that it depends on. It waits for them and fails if one of them fails. */
  readonly after?: readonly Job[];
  /** Earlier steps that only add to its data. It waits for them, too, but not for their success. */
  readonly behind?: readonly Job[];
  /** The user can't work without it. */
  readonly isNeeded?: boolean;
}

export interface Progress {
  /** From 0 to 1; never decreases. */
  readonly share: number;
  /** Name of the running job for display. */
  readonly name: string;
  /** Number of finished parts. */
  readonly ended: number;
  readonly parts: number;
}

export type OnProgress = (progress: Progress) => void;

// Some texts start with a dash because they are also used in a list.
const nameOf = ({ label }: Job): string => (currentLanguage.language()[label] ?? '').replace(/^- /, '');

/** Names for display, without duplicates. */
export const namesOf = (jobs: readonly Job[]): string[] => [...new Set(jobs.map(nameOf))];

/** Reports each full percent and the name of the first running step. */
const follow = (steps: readonly Step[], onProgress: OnProgress) => {
  const shares = new Map<Job, number>();
  const whole = steps.reduce((sum, { job }) => sum + job.weight, 0);
  let last: Progress = { share: 0, name: '', ended: 0, parts: steps.length };
  return (job: Job, share: number): void => {
    shares.set(job, share);
    const done = steps.reduce((sum, step) => sum + (shares.get(step.job) ?? 0) * step.job.weight, 0);
    const current = steps.find((step) => (shares.get(step.job) ?? 1) < 1);
    const percent = Math.floor((100 * done) / whole);
    const next = {
      share: Math.max(last.share, percent / 100),
      name: current ? nameOf(current.job) : last.name,
      ended: steps.filter((step) => shares.get(step.job) === 1).length,
      parts: steps.length,
    };
    if (next.share !== last.share || next.name !== last.name || next.ended !== last.ended) onProgress(next);
    last = next;
  };
};

export interface Result {
  /** Whether all required data was downloaded. */
  readonly isComplete: boolean;
  /** Failed jobs, required or not. */
  readonly failed: readonly Job[];
}

interface StepOptions extends Options {
  /** Called after each successful job. */
  readonly onDone?: (job: Job) => void;
}

export const runSteps = async (
  work: Work,
  steps: readonly Step[],
  onProgress: OnProgress = () => {},
  { onDone, ...options }: StepOptions = {},
): Promise<Result> => {
  const tell = follow(steps, onProgress);
  const endings = new Map<Job, Promise<Ending>>();
  const endingsOf = (jobs: readonly Job[]) => Promise.all(jobs.map((job) => endings.get(job)));
  const runStep = async ({ job, after = [], behind = [] }: Step): Promise<Ending> => {
    const [earlier] = await Promise.all([endingsOf(after), endingsOf(behind)]);
    if (earlier.includes('failed')) {
      tell(job, 1);
      return 'failed';
    }
    const ending = await job.run(work, { ...options, onShare: (share) => tell(job, share) });
    if (ending !== 'failed') onDone?.(job);
    tell(job, 1);
    return ending;
  };
  for (const step of steps) endings.set(step.job, runStep(step));
  const failed: Step[] = [];
  for (const step of steps) if ((await endings.get(step.job)) === 'failed') failed.push(step);
  return {
    isComplete: !failed.some((step) => step.isNeeded),
    failed: failed.map(({ job }) => job),
  };
};
