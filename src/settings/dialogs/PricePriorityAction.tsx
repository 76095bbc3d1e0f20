/*
 * Shows a dialog for arranging the tiles kept under `PRICE_PRIORITY_ACTION`, with two switches
 * that change how the order is used. The switches hold no state of their own: `turn` stores the
 * new value at once, and each render reads both values back from the preferences.
 * `ignoresPriority` also disables the tiles.
 */
import { useReducer } from 'react';
import { PRICE_PRIORITY_ACTION } from '@/foundation/constants/keys';
import type { Texts } from '@/foundation/texts/UiTexts';
import { getPricePriorityAction } from '@/storage/access/arrangedPreferences';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { SwitchRow } from '@/widgets/SwitchRow';
import { OrderedTiles } from './OrderedTiles';

interface PricePriorityActionProps {
  willModalOpen: boolean;
  onClose: () => void;
  lang: Texts;
}

const PriceOrder = ({ onClose, lang }: Omit<PricePriorityActionProps, 'willModalOpen'>) => {
  // `readPreference` is a plain call and not a hook, so storing a value doesn't redraw the dialog.
  // The count itself is unused; its change makes React render again. It must change after the
  // preference is stored, as that render reads the new value.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  const turn = (name: 'replacesPrice' | 'ignoresPriority') => (isOn: boolean) => {
    storePreference(name, isOn);
    drawAgain();
  };
  return (
    <OrderedTiles
      name={PRICE_PRIORITY_ACTION}
      read={getPricePriorityAction}
      onClose={onClose}
      lang={lang}
      help={lang.help_msg_price}
      disabled={readPreference('ignoresPriority')}
    >
      <SwitchRow
        title={lang.force_priority_price}
        subtitle={lang.force_priority_price_msg}
        value={readPreference('replacesPrice')}
        onChange={turn('replacesPrice')}
      />
      <SwitchRow
        title={lang.disable_price_priority}
        subtitle={lang.disable_price_priority_msg}
        value={readPreference('ignoresPriority')}
        onChange={turn('ignoresPriority')}
      />
    </OrderedTiles>
  );
};

/** The order in which product entry offers prices, and whether the first one replaces the default price. */
export const PricePriorityAction = ({ willModalOpen, ...others }: PricePriorityActionProps) =>
  willModalOpen ? <PriceOrder {...others} /> : null;
