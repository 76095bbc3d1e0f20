/*
 * Picks inset heights from a window's shape, where `later` is tested first and overrides
 * `notched`.
 */
import type { Shape } from '@/widgets/windowShape';

/** The top inset on iOS. */
export const topStrip = ({ notched, later }: Shape): number => {
  if (later) return 30;
  return notched ? 0 : 20;
};

export const bottomStrip = ({ notched, later }: Shape): number => {
  if (later) return 34;
  return notched ? 24 : 0;
};
