/*
 * Passes the caller's props on to `StockBadge`; colours, visibility and suffix come after the
 * spread, so callers can't override them.
 */
import { StockBadge, type StockBadgeProps } from '@/widgets/stock/StockBadge';

const COLOURS = ['rgba(255, 85, 45, 0.9)', 'red'] as const;

/** An undelivered quantity. */
export const QuantityBadge = (badge: StockBadgeProps) => (
  <StockBadge {...badge} colours={COLOURS} isShownAlways suffix=" A" />
);
