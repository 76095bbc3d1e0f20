/*
 * Lists the types as radio rows in a bottom sheet. A tap just marks a row; the save button then
 * reports the marked type. The choice lives in this component, so it is gone once the parent
 * unmounts the sheet.
 */
import { useState } from 'react';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { BottomSheet } from '@/widgets/BottomSheet';
import { DataList } from '@/widgets/DataList';
import { ListRow } from '@/widgets/ListRow';
import { BarButton } from '@/widgets/ModalTopBar';
import { useTexts } from '@/widgets/useTexts';
import { photoTexts } from './photoTexts';

interface AttachmentTypeModalProps {
  /**
   * Names have to be unique, because each one is also the key of its row.
   */
  types: readonly string[];
  /**
   * Gets the name as it stands in `types`, not the upper-case text of the row. The parent has to
   * close the sheet.
   */
  onSave: (type: string) => void;
  onClose: () => void;
}

/** Asks for the type of the selected photos. */
export const AttachmentTypeModal = ({ types, onSave, onClose }: AttachmentTypeModalProps) => {
  const texts = useTexts();
  // Undefined until the first tap, which keeps the save button disabled.
  const [chosen, setChosen] = useState<string>();
  return (
    <BottomSheet
      open
      title={inCurrentLanguage(photoTexts).types}
      onClose={onClose}
      actions={
        <BarButton
          text={texts.save}
          disabled={chosen === undefined}
          onPress={() => chosen !== undefined && onSave(chosen)}
        />
      }
    >
      <DataList
        rows={types}
        keyOf={(name) => name}
        renderRow={(name) => (
          <ListRow
            title={name.toUpperCase()}
            start={name === chosen ? 'radio-button-checked' : 'radio-button-unchecked'}
            selected={name === chosen}
            onPress={() => setChosen(name)}
          />
        )}
        extraData={chosen}
      />
    </BottomSheet>
  );
};
