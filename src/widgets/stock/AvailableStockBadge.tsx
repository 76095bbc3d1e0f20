/*
 * Presets the colours and suffix of a `StockBadge`; placed after the spread, they override the
 * caller's props.
 */
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { StockBadge, type StockBadgeProps } from './StockBadge';

const COLOURS = [COLOR_POWERBLUE, COLOR_BLUE] as const;

/** Stock that can still be sold. */
export const AvailableStockBadge = (badge: StockBadgeProps) => (
  <StockBadge {...badge} colours={COLOURS} suffix=" A" />
);
