/** The duration of `workUnit` in ms on an idle machine, for which the limits are set. */
const UNIT = 0.25;

const ROWS = Array.from({ length: 500 }, (_, place) => ({
  code: `P${(place * 7919) % 500}`,
  price: place / 7,
}));

const workUnit = (): unknown =>
  JSON.parse(JSON.stringify(ROWS)).sort((one: (typeof ROWS)[0], other: (typeof ROWS)[0]) =>
    one.code < other.code ? -1 : 1,
  );

/**
 * Converts a time in ms that was just measured to that of an idle machine. This repeats a known piece of work for
 * as long, because the machine may be slow or busy.
 */
export const idleTime = (time: number): number => {
  const start = performance.now();
  let units = 0;
  let elapsed = 0;
  while (elapsed < time || units === 0) {
    workUnit();
    units += 1;
    elapsed = performance.now() - start;
  }
  return (time * units * UNIT) / elapsed;
};

/** The time in ms that the work takes on an idle machine. */
export const timeOf = async (work: () => unknown): Promise<number> => {
  const start = performance.now();
  await work();
  return idleTime(performance.now() - start);
};

export const middleOf = (figures: readonly number[]): number =>
  [...figures].sort((a, b) => a - b)[Math.floor(figures.length / 2)] ?? Number.NaN;

/** Runs the functions alternately for several rounds and returns the median time of each. */
export const middleTimes = async (
  rounds: number,
  ...works: readonly (() => unknown)[]
): Promise<number[]> => {
  const times = works.map((): number[] => []);
  for (let round = 0; round < rounds; round += 1) {
    for (const [index, work] of works.entries()) times[index]?.push(await timeOf(work));
  }
  return times.map(middleOf);
};

export const middleTime = async (rounds: number, work: () => unknown): Promise<number> =>
  (await middleTimes(rounds, work))[0] ?? Number.NaN;

export const report = (what: string, figure: number, unit: string, limit: number): void => {
  const verdict = figure <= limit ? 'ok' : 'TOO SLOW';
  console.log(`${what}: ${figure.toFixed(2)} ${unit} (at most ${limit}) ${verdict}`);
};
