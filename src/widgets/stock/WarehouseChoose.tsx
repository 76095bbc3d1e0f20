/*
 * Shows warehouses in a modal that the parent opens and closes, with a search field above the
 * list. The parent also owns the selection: a tap reports one code through `onChange`, and the
 * marked rows change only when a new `selected` string comes back. The search text is the only
 * state kept here; it narrows the list through `findWarehouses` and is emptied after a choice or
 * on closing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shortened } from '@/foundation/helper/text';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { Warehouse } from '@/storage/readers/ownWarehouses';
import { DataList } from '../DataList';
import { ListRow } from '../ListRow';
import { BarButton } from '../ModalTopBar';
import { ScreenModal } from '../ScreenModal';
import { SearchInput } from '../SearchInput';
import { shade, space } from '../theme';
import { useTexts } from '../useTexts';
import { findWarehouses, searchHint } from './findWarehouses';

const own = {
  en: { reset: 'Reset' },
  zh: { reset: '重置' },
} as const;

/**
 * Limits the name in a row's title; the code below it is shown whole.
 */
const LONGEST = 40;

interface WarehouseChooseProps {
  open: boolean;
  /** Undefined while loading. */
  warehouseList: readonly Warehouse[] | undefined;
  /** The selected codes, separated by commas. */
  selected: string;
  /** Called with the code of the tapped warehouse. The parent decides whether to close. */
  onChange: (code: string) => void;
  onClose: () => void;
  /** Without it the selection can't be cleared. */
  onReset?: () => void;
}

/** A full-screen selection of one or several warehouses. */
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
  // "A01,B02" becomes ["A01", "B02"], and rows are compared with whole entries, so "A0" marks
  // neither. Nothing is trimmed: a space after a comma would keep that code from matching.
  const chosen = selected.split(',');
  // Stays undefined while the warehouses load, so that the list can tell loading from a search
  // without results.
  const found = warehouseList && findWarehouses(warehouseList, query);

  // Clearing the query brings back the full list, which matters when the parent keeps the modal
  // open for further choices.
  const choose = (code: string) => {
    onChange(code);
    setQuery('');
  };
  // The query is state of this component, not of the modal's content, so without the reset it
  // could still filter the list at the next opening.
  const close = () => {
    onClose();
    setQuery('');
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
          value={query}
          autoFocus={false}
          returnKeyType="done"
          placeholder={searchHint()}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <DataList
        rows={found}
        emptyPicture={query ? 'search' : undefined}
        keyOf={({ wh_code }) => wh_code ?? ''}
        renderRow={({ wh_name, wh_code }) => {
          const isChosen = chosen.includes(wh_code ?? '');
          return (
            <View style={isChosen && styles.chosen}>
              <ListRow
                title={shortened(wh_name || '-', LONGEST)}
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
