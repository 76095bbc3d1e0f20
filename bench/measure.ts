export const middleOf = (figures: readonly number[]): number =>
  [...figures].sort((a, b) => a - b)[Math.floor(figures.length / 2)] ?? Number.NaN;

/** Runs the functions alternately for several rounds and returns the median time of each in ms. */
export const middleTimes = async (
  rounds: number,
  ...works: readonly (() => unknown)[]
): Promise<number[]> => {
  const times = works.map((): number[] => []);
  for (let round = 0; round < rounds; round += 1) {
    for (const [index, work] of works.entries()) {
      const start = performance.now();
      await work();
      times[index]?.push(performance.now() - start);
    }
  }
  return times.map(middleOf);
};

export const middleTime = async (rounds: number, work: () => unknown): Promise<number> =>
  (await middleTimes(rounds, work))[0] ?? Number.NaN;

export const report = (what: string, figure: number, unit: string, limit: number): void => {
  const verdict = figure <= limit ? 'ok' : 'TOO SLOW';
  console.log(`${what}: ${figure.toFixed(2)} ${unit} (at most ${limit}) ${verdict}`);
};
