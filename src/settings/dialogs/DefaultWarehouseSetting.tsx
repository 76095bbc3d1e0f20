/*
 * Lets the user pick one default warehouse and tick those whose stock is shown. `readWarehouses`
 * delivers the warehouses together with both preferences, and `findWarehouses` narrows them to the
 * search text. Taps write straight to the preferences and the marks are drawn from what
 * `useStored` returns, so there is no local copy of the choices and nothing to save on closing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parseJson } from '@/foundation/helper/parseJson';
import { shortened } from '@/foundation/helper/text';
import { listOf } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { CheckButton } from '@/widgets/CheckButton';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { findWarehouses, searchHint } from '@/widgets/stock/findWarehouses';
import { shade, space, type } from '@/widgets/theme';
import { ChoiceRow } from './ChoiceRow';

interface DefaultWarehouseSettingProps {
  willModalOpen: boolean;
  onBackClick: () => void;
  lang: Texts;
}

/**
 * Applies to the name only; code and remark are shown in full.
 */
const LONGEST = 30;

/**
 * Only warehouses with status 1 can be chosen. The shown ones are stored as JSON text, so they
 * must be parsed before they can be used as a list.
 */
const readWarehouses = (db: CompanyStore) => ({
  warehouses: db.from('client_warehouse').where({ wh_status: 1 }).all(),
  usual: readPreference('warehouse', db),
  shown: listOf(parseJson(readPreference('shownWarehouses', db))),
});

/**
 * Overwrites the whole stored list, so callers must pass the complete new selection and not just
 * the change.
 */
const keepShown = (codes: readonly string[]): void =>
  storePreference('shownWarehouses', JSON.stringify(codes));

const Selection = ({ onBackClick, lang }: Omit<DefaultWarehouseSettingProps, 'willModalOpen'>) => {
  const [query, setQuery] = useState('');
  // The defaults cover the time before the first read has finished: the list is empty and no
  // warehouse is marked.
  const { warehouses = [], usual, shown = [] } = useStored(readWarehouses) ?? {};
  const found = findWarehouses(warehouses, query);
  // Decides both the tick in the heading and what tapping it does. With 5 warehouses of which 2
  // are shown, a tap stores an empty list and the next one stores all 5, even if the search has
  // narrowed the rows to one.
  const showsAny = found.length > 0 && shown.length > 0;

  // Removes the code or appends it, so the stored order is that of ticking: toggling A in [A, B]
  // gives [B], and toggling it again gives [B, A].
  const toggle = (code: string) =>
    keepShown(shown.includes(code) ? shown.filter((other) => other !== code) : [...shown, code]);

  return (
    <ScreenModal open ignoresBack onClose={onBackClick} title={lang.warehouse}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          returnKeyType="done"
          blurOnSubmit
          placeholder={searchHint()}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <View style={styles.heading}>
        <PlainText style={[styles.title, styles.warehouse]}>{lang.warehouse}</PlainText>
        <PlainText style={styles.title}>{lang.show_stock}</PlainText>
        <CheckButton
          aria-label={lang.show_stock}
          active={showsAny}
          click={() => keepShown(showsAny ? [] : warehouses.map(({ wh_code }) => wh_code ?? ''))}
          style={styles.box}
        />
      </View>
      <DataList
        rows={found}
        keyOf={({ wh_code }) => wh_code ?? ''}
        emptyPicture="search"
        renderRow={({ wh_name, wh_code, wh_remark }) => {
          // The same fallback as in `keyOf` and in the heading's tick, so that a record without a
          // code is treated alike in all three. In the subtitle, `filter(Boolean)` drops a missing
          // remark together with its separator: 'W1 · north', but just 'W1'.
          const code = wh_code ?? '';
          return (
            <View style={styles.row}>
              <View style={styles.warehouse}>
                <ChoiceRow
                  title={shortened(wh_name || '-', LONGEST)}
                  subtitle={[code || '-', wh_remark].filter(Boolean).join(' · ')}
                  isChosen={code === usual}
                  isMarkedFirst
                  onPress={() => storePreference('warehouse', code)}
                />
              </View>
              <CheckButton
                aria-label={`${lang.show_stock}: ${wh_name}`}
                active={shown.includes(code)}
                click={() => toggle(code)}
                style={styles.box}
              />
            </View>
          );
        }}
      />
    </ScreenModal>
  );
};

/** The user's default warehouse, and the warehouses whose stock is shown. */
export const DefaultWarehouseSetting = ({ willModalOpen, ...others }: DefaultWarehouseSettingProps) =>
  willModalOpen ? <Selection {...others} /> : null;

/**
 * `box` gives the ticks in the heading and in the rows the same width, and `warehouse` fills the
 * rest, which keeps the ticks in one column.
 */
const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s },
  heading: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  title: { ...type.body, fontWeight: '600', color: shade.quiet },
  row: { flexDirection: 'row', alignItems: 'center' },
  warehouse: { flex: 1 },
  box: { width: 56, height: 56, justifyContent: 'center' },
});
