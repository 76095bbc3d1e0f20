/** The duration of a unit of the known work in ms on an idle machine, for which the limits are set. */
const UNIT = 0.25;

interface KnownWork {
  readonly units: number;
  readonly elapsed: number;
}

/**
 * Repeats a piece of work for a time in ms, at least the given number of times. It uses nothing outside the
 * function, so that it can also run in a page of Playwright.
 */
export const knownWork = ({ time = 0, least = 1 }): KnownWork => {
  const rows = Array.from({ length: 500 }, (_, place) => ({
    code: `P${(place * 7919) % 500}`,
    price: place / 7,
  }));
  const start = performance.now();
  let units = 0;
  let elapsed = 0;
  while (elapsed < time || units < least) {
    const copy: typeof rows = JSON.parse(JSON.stringify(rows));
    copy.sort((one, other) => (one.code < other.code ? -1 : 1));
    units += 1;
    elapsed = performance.now() - start;
  }
  return { units, elapsed };
};

/**
 * Converts a time that was just measured to that of an idle machine. This one may be slow or busy, so known work is
 * repeated for as long.
 */
export const idleTime = (time: number, { units, elapsed }: KnownWork = knownWork({ time })): number =>
  (time * units * UNIT) / elapsed;

/**
 * Converts the longest of many times, which depends on how long the machine was busy with something else at
 * worst. Known work is repeated in blocks, and the longest is taken, too.
 */
export const idleLongest = async (longest: number): Promise<number> => {
  let worst: KnownWork = { units: 1, elapsed: 0 };
  for (let block = 0; block < 100; block += 1) {
    const work = knownWork({ least: 200 });
    if (work.elapsed > worst.elapsed) worst = work;
    await new Promise((resolve) => setTimeout(resolve));
  }
  return idleTime(longest, worst);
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
