import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dquote } from '@/foundation/helper/text';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { Warehouse } from '@/storage/readers/ownWarehouses';
import { DataList } from '../DataList';
import { ListRow } from '../ListRow';
import { BarButton } from '../ModalTopBar';
import { ScreenModal } from '../ScreenModal';
import { SearchInput } from '../SearchInput';
import { shade, space } from '../theme';
import { useTexts } from '../useTexts';

const own = {
  en: { reset: 'Reset', search: 'Search by warehouse...' },
  zh: { reset: '重置', search: '按仓库搜索...' },
} as const;

const LONGEST = 40;
const shortName = (name: string): string =>
  name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name || '-';

interface WarehouseChooseProps {
  open: boolean;
  /** Nothing while they load. */
  warehouseList: readonly Warehouse[] | undefined;
  /** The codes chosen so far, with commas between. */
  selected: string;
  /** Gets the code of a warehouse that was tapped; the owner decides whether to close. */
  onChange: (code: string) => void;
  onClose: () => void;
  /** Without it nothing can be taken back. */
  onReset?: () => void;
}

/** Chooses one or several warehouses over the whole screen. */
export const WarehouseChoose = ({
  open,
  warehouseList,
  selected,
  onChange,
  onClose,
  onReset,
}: WarehouseChooseProps) => {
  const texts = useTexts();
  const ownTexts = inCurrentLanguage(own);
  const [query, setQuery] = useState('');
  // The search field is emptied by a new one.
  const [round, setRound] = useState(0);
  const chosen = selected.split(',');
  const sought = dquote(query).toLowerCase();
  const found = warehouseList?.filter(({ wh_name, wh_code }) =>
    [wh_name, wh_code].some((text) => text?.toLowerCase().includes(sought)),
  );

  const endSearch = () => {
    if (query !== '') setRound(round + 1);
    setQuery('');
  };
  const choose = (code: string) => {
    onChange(code);
    endSearch();
  };
  const close = () => {
    onClose();
    endSearch();
  };

  return (
    <ScreenModal
      open={open}
      onClose={close}
      title={texts.warehouse}
      actions={onReset && <BarButton text={ownTexts.reset.toUpperCase()} onPress={onReset} />}
    >
      <View style={styles.search}>
        <SearchInput
          key={round}
          autoFocus={false}
          returnKeyType="done"
          placeholder={ownTexts.search}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <DataList
        rows={found}
        emptyPicture={sought ? 'search' : undefined}
        keyOf={({ wh_code }) => wh_code ?? ''}
        renderRow={({ wh_name, wh_code }) => {
          const isChosen = chosen.includes(wh_code ?? '');
          return (
            <View style={isChosen && styles.chosen}>
              <ListRow
                title={shortName(wh_name ?? '')}
                subtitle={wh_code ?? ''}
                selected={isChosen}
                onPress={() => choose(wh_code ?? '')}
              />
            </View>
          );
        }}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  chosen: { borderWidth: 2, borderColor: shade.accent },
});
