import { PREF_ACTION_ADDPRODUCT } from '@/foundation/constants/keys';
import { ask } from '@/foundation/messages';
import type { Texts } from '@/foundation/texts/UiTexts';
import { type ArrangedEntry, getActionData } from '@/storage/access/arrangedPreferences';
import { alternativeTo, mayBeFirst } from './fieldOrder';
import { OrderedTiles } from './OrderedTiles';

interface AddItemActionProps {
  willModalOpen: boolean;
  onClose: () => void;
  lang: Texts;
}

const offerAlternative = async (tile: ArrangedEntry): Promise<ArrangedEntry> => {
  const other = alternativeTo(tile);
  if (!other) return tile;
  const isReplaced = await ask(
    `Alternative found for action (${tile.label}). Do you want to replace it with (${other.label}) ?`,
    { yes: 'YES', no: 'NO' },
    'Ventora',
  );
  return isReplaced ? other : tile;
};

/** In which order the fields of product entry take the focus, and how the line is added. */
export const AddItemAction = ({ willModalOpen, onClose, lang }: AddItemActionProps) =>
  willModalOpen ? (
    <OrderedTiles
      name={PREF_ACTION_ADDPRODUCT}
      read={getActionData}
      onClose={onClose}
      lang={lang}
      help={lang.help_msg}
      accepts={([first]) => mayBeFirst(first)}
      replace={offerAlternative}
    />
  ) : null;
