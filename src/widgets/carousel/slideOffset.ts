/**
 * Distance of a slide from the current position. A loop of `count` slides uses the shorter way round;
 * otherwise `count` is 0.
 */
export const slideOffset = (index: number, position: number, count: number): number => {
  'worklet';
  const offset = index - position;
  return count === 0 ? offset : offset - count * Math.round(offset / count);
};
