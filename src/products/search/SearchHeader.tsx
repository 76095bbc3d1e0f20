import { memo } from 'react';
import { COLOR_GREEN, COLOR_WARNING } from '@/foundation/constants/colours';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import { useHeader } from '@/shell/navigation/useHeader';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface SearchHeaderProps {
  /** Whether the back office answered the last search. */
  online: boolean;
  viewType: string;
  onPressViewChange: () => void;
  onOptionClicked: () => void;
}

/** Draws into the header of the screen; typing must not draw that anew. */
export const SearchHeader = memo(
  ({ online, viewType, onPressViewChange, onOptionClicked }: SearchHeaderProps) => {
    const isGrid = viewType === PREF_PRODUCT_GRID;
    const button = { size: 24, width: TOUCH, color: shade.ink };
    useHeader({
      title: useTexts().lumosearch,
      right: (
        <>
          <Icon
            name={online ? 'cloud-done' : 'cloud-off'}
            size={20}
            color={online ? COLOR_GREEN : COLOR_WARNING}
          />
          <IconButton
            {...button}
            aria-label={controlName(isGrid ? 'list' : 'grid')}
            name={isGrid ? 'grid-view' : 'view-list'}
            onClick={onPressViewChange}
          />
          <IconButton {...button} name="tune" onClick={onOptionClicked} />
        </>
      ),
    });
    return null;
  },
);
