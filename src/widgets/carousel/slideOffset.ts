/**
 * How many slides a slide lies from the middle. In a loop of `count` slides the near way round counts;
 * without one, `count` is 0.
 */
export const slideOffset = (index: number, position: number, count: number): number => {
  'worklet';
  const offset = index - position;
  return count === 0 ? offset : offset - count * Math.round(offset / count);
};
