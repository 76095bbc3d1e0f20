import { report } from '@/foundation/report';
import { type Read, StoredReading } from './StoredReading';

/**
 * For code that is no component: tells what is read now (nothing while the company's database is not open),
 * and again whenever that changed, until the answer is called. Components have `useStored`.
 */
export const watchStored = <R>(read: Read<R>, tell: (result: R | undefined) => void): (() => void) => {
  const reading = new StoredReading<R>();
  tell(reading.latest(read));
  return reading.watch(() => {
    try {
      const before = reading.result;
      if (reading.latest(read) !== before) tell(reading.result);
    } catch (error) {
      report(error, 'following stored data');
    }
  });
};
