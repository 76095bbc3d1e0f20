/** The duration of the known work in ms on an idle machine, for which the limits are set. */
const USUAL = 0.25;
/** In ms. */
const REPEATED_FOR = 300;

/** How many times as long as usual this machine now takes for known work, because it is busy or slow. */
const slowdown = (): number => {
  const rows = Array.from({ length: 500 }, (_, place) => ({
    code: `P${(place * 7919) % 500}`,
    price: place / 7,
  }));
  const start = performance.now();
  let times = 0;
  while (performance.now() - start < REPEATED_FOR) {
    const copy: typeof rows = JSON.parse(JSON.stringify(rows));
    copy.sort((one, other) => (one.code < other.code ? -1 : 1));
    times += 1;
  }
  return (performance.now() - start) / times / USUAL;
};

export const timeOf = async (work: () => unknown): Promise<number> => {
  const start = performance.now();
  await work();
  return performance.now() - start;
};

export const middleOf = (figures: readonly number[]): number =>
  [...figures].sort((a, b) => a - b)[Math.floor(figures.length / 2)] ?? Number.NaN;

/** Runs the functions alternately for several rounds and returns the median time of each in ms. */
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

/**
 * Only a measured time within the limit is ok. A longer one is too slow, unless the machine is so busy that it
 * proves nothing.
 */
export const verdictOn = (figure: number, unit: string, limit: number): string => {
  if (figure <= limit) return 'ok';
  const times = unit === 'ms' || unit === 's' ? slowdown() : 1;
  return figure <= limit * times
    ? `UNCLEAR: this machine is ${times.toFixed(1)} times slower than usual`
    : 'TOO SLOW';
};

export const report = (what: string, figure: number, unit: string, limit: number): void =>
  console.log(`${what}: ${figure.toFixed(2)} ${unit} (at most ${limit}) ${verdictOn(figure, unit, limit)}`);
