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
  /** Whether the back office answered the last search; left out where nobody needs to know. */
  online?: boolean;
  viewType: string;
  onPressViewChange: () => void;
  onOptionClicked?: () => void;
  /** How many lines the document has. */
  inCartCount?: number;
  onCartClicked?: () => void;
}

/** Draws into the header of the screen; typing must not draw that anew. */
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
    const isGrid = viewType === PREF_PRODUCT_GRID;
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
    return null;
  },
);
