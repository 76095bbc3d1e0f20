/*
 * Shows a searchable list of banks in a modal and reports the one picked. Rows carry the
 * configured label, while searching, marking the chosen bank and `onChoose` all work with the
 * original name.
 */
import { useState } from 'react';
import { AppRenameComponent } from '@/widgets/AppRenameComponent';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchableList } from '@/widgets/SearchableList';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface BankListProps {
  open: boolean;
  banks: readonly string[];
  /**
   * Must be the original name and not the label, because it is compared with the entries of
   * `banks`.
   */
  chosen: string;
  onChoose: (bank: string) => void;
  onClose: () => void;
}

/**
 * Serves as both row key and search text, since a bank is just its name here.
 */
const itself = (bank: string): string => bank;

/**
 * The bank that received the money. The back office can configure display names; the original name is stored.
 */
export const BankList = ({ open, banks, chosen, onChoose, onClose }: BankListProps) => {
  const texts = useTexts();
  // Lives in this component, so the parent neither sees nor resets the search.
  const [sought, setSought] = useState('');
  return (
    <ScreenModal open={open} title={texts.select_bank} onClose={onClose}>
      <SearchableList
        isLenient
        preset={sought}
        onSearch={setSought}
        rows={banks}
        keyOf={itself}
        textOf={itself}
        onOpen={onChoose}
        renderRow={(bank) => (
          <ListRow
            title={AppRenameComponent.get_label(bank, bank)}
            selected={bank === chosen}
            end={bank === chosen && <Icon name="check" size={24} color={shade.accent} />}
            onPress={() => onChoose(bank)}
          />
        )}
      />
    </ScreenModal>
  );
};
