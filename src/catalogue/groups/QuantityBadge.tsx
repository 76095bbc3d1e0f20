import { StockBadge, type StockBadgeProps } from '@/widgets/stock/StockBadge';

const COLOURS = ['rgba(255, 85, 45, 0.9)', 'red'] as const;

/** A quantity that somebody still waits for. */
export const QuantityBadge = (badge: StockBadgeProps) => (
  <StockBadge {...badge} colours={COLOURS} isShownAlways suffix=" A" />
);
