import { randomFrom } from '@/app/testLives';
import { workOnOnePhone } from './salesperson';
import { expect, test } from './test';

/** More days find rarer faults: `RUNS=100 npx vitest run salesDays --mode android`. */
const RUNS = Number(process.env.RUNS ?? 2);
/** Named when a day fails: `SEED=123 RUNS=1` repeats it. Only longer runs have other days each time. */
const SEED = Number(process.env.SEED ?? (RUNS > 2 ? Date.now() % 1e6 : 3));
const FORMS_A_DAY = 10;

test.for(Array.from({ length: RUNS }, (_, day) => SEED + day))(
  'on a random day, everything reaches the office for the customer it was typed for (seed %i)',
  async (seed, { phone, office }) => {
    const steps: string[] = [];
    // With the prefix IV, a payment has the number of its invoice.
    const inv_prefix = seed % 2 ? 'INV-17' : 'IV-17';
    for (const login of [2, 3]) await office.change('numbers', login, { inv_prefix });
    const day = { open: phone.open, device: phone.device, office, random: randomFrom(seed) };
    try {
      const people = await workOnOnePhone({ ...day, log: (step) => steps.push(step) });
      await people.work(FORMS_A_DAY);
      expect(await people.faults()).toEqual([]);
    } catch (error) {
      console.log(steps.join('\n'));
      throw error;
    }
  },
);
