/*
 * Lets the user arrange the add-product actions by supplying `OrderedTiles` with a reader, a
 * storage name and two rules. A new order counts only if `mayBeFirst` allows its first tile, and a
 * tapped tile can be exchanged for its alternative.
 */
import { PREF_ACTION_ADDPRODUCT } from '@/foundation/constants/keys';
import { ask } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { Texts } from '@/foundation/texts/UiTexts';
import { type ArrangedEntry, getActionData } from '@/storage/access/arrangedPreferences';
import { alternativeTo, mayBeFirst } from './fieldOrder';
import { OrderedTiles } from './OrderedTiles';

interface AddItemActionProps {
  willModalOpen: boolean;
  onClose: () => void;
  lang: Texts;
}

const own = ownTexts({
  en: { replace: 'Alternative found for action (@now). Do you want to replace it with (@other) ?' },
  zh: { replace: '“@now”可改用“@other”。要替换吗？' },
});

/**
 * Resolves to the same tile if there is no alternative or the user declines, so the caller can put
 * the result in place without checking it.
 */
const offerAlternative = async (tile: ArrangedEntry, texts: Texts): Promise<ArrangedEntry> => {
  const other = alternativeTo(tile);
  if (!other) return tile;
  const isReplaced = await ask(
    own('replace', { now: tile.label, other: other.label }),
    { yes: texts.yes, no: texts.no },
    'Ventora',
  );
  return isReplaced ? other : tile;
};

/** The order in which the product-entry fields get the focus, and how the line is added. */
export const AddItemAction = ({ willModalOpen, onClose, lang }: AddItemActionProps) =>
  willModalOpen ? (
    <OrderedTiles
      name={PREF_ACTION_ADDPRODUCT}
      read={getActionData}
      onClose={onClose}
      lang={lang}
      help={lang.help_msg}
      accepts={([first]) => mayBeFirst(first)}
      replace={(tile) => offerAlternative(tile, lang)}
    />
  ) : null;
