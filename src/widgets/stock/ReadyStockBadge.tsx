/*
 * Draws a StockBadge with its own colour pair, suffix and figure margin; the caller's other props
 * pass through, and `showIcon` only switches the icon.
 */
import { COLOR_CS, COLOR_GREEN } from '@/foundation/constants/colours';
import { StockBadge, type StockBadgeProps } from './StockBadge';

const COLOURS = [COLOR_GREEN, COLOR_CS] as const;

/** Physical stock. */
export const ReadyStockBadge = ({ showIcon, ...badge }: StockBadgeProps & { showIcon?: boolean }) => (
  <StockBadge
    {...badge}
    colours={COLOURS}
    suffix=" R"
    icon={showIcon ? 'storefront' : undefined}
    figureStyle={{ marginLeft: 5 }}
  />
);
