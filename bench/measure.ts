export const middleOf = (figures: readonly number[]): number =>
  [...figures].sort((a, b) => a - b)[Math.floor(figures.length / 2)] ?? Number.NaN;

/** Runs each of the works in turn, several rounds, and answers the middle time of each in ms. */
export const middleTimes = (rounds: number, ...works: readonly (() => void)[]): number[] => {
  const times = works.map((): number[] => []);
  for (let round = 0; round < rounds; round += 1) {
    works.forEach((work, index) => {
      const start = performance.now();
      work();
      times[index]?.push(performance.now() - start);
    });
  }
  return times.map(middleOf);
};

export const report = (what: string, figure: number, unit: string, limit: number): void => {
  const verdict = figure <= limit ? 'ok' : 'TOO SLOW';
  console.log(`${what}: ${figure.toFixed(2)} ${unit} (at most ${limit}) ${verdict}`);
};

/** The middle time of a work that is awaited, in ms. */
export const middleTime = async (rounds: number, work: () => Promise<unknown>): Promise<number> => {
  const times: number[] = [];
  for (let round = 0; round < rounds; round += 1) {
    const start = performance.now();
    await work();
    times.push(performance.now() - start);
  }
  return middleOf(times);
};
