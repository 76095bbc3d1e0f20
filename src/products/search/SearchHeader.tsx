/*
 * Builds the title and the buttons on the right of the screen's header and hands them to
 * useHeader, rendering nothing in its own place. Optional props decide what appears: the online
 * indicator, the options button and the cart each need theirs.
 */
import { memo } from 'react';
import { COLOR_GREEN, COLOR_WARNING } from '@/foundation/constants/colours';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { useHeader } from '@/navigation/useHeader';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface SearchHeaderProps {
  title: string;
  /** Whether the last search was answered online; hides the indicator if undefined. */
  online?: boolean;
  viewType: string;
  onPressViewChange: () => void;
  onOptionClicked?: () => void;
  /** Number of lines in the document. */
  inCartCount?: number;
  /**
   * The cart button exists only with this callback. A count without it shows nothing, and a count
   * of 0 keeps the button but hides its badge.
   */
  onCartClicked?: () => void;
}

/** Sets the header of the screen. Memoized, so that typing doesn't update the header. */
export const SearchHeader = memo(
  ({
    title,
    online,
    viewType,
    onPressViewChange,
    onOptionClicked,
    inCartCount = 0,
    onCartClicked,
  }: SearchHeaderProps) => {
    const texts = useTexts();
    // The icon stands for the current layout, while the label is chosen for the other one, to
    // which a press switches.
    const isGrid = viewType === PREF_PRODUCT_GRID;
    // Spread first into the buttons, so that they share size and colour and each adds its own name
    // and action.
    const button = { size: 24, width: TOUCH, color: shade.ink };
    useHeader({
      title,
      right: (
        <>
          {online !== undefined && (
            <Icon
              name={online ? 'cloud-done' : 'cloud-off'}
              size={20}
              color={online ? COLOR_GREEN : COLOR_WARNING}
            />
          )}
          <IconButton
            {...button}
            aria-label={controlName(isGrid ? 'list' : 'grid')}
            name={isGrid ? 'grid-view' : 'view-list'}
            onClick={onPressViewChange}
          />
          {onOptionClicked && <IconButton {...button} name="tune" onClick={onOptionClicked} />}
          {onCartClicked && (
            <Badge
              hidden={inCartCount === 0}
              badgeElement={<CountBadge count={inCartCount} />}
              mainElement={
                <IconButton
                  {...button}
                  aria-label={texts.cart}
                  name="shopping-cart"
                  onClick={onCartClicked}
                />
              }
            />
          )}
        </>
      ),
    });
    // The component is mounted only for its call of useHeader, so it must stay in the tree
    // although it has no output.
    return null;
  },
);
