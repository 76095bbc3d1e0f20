/*
 * Lets the user narrow the product groups by two stock ranges and by tags, while holding the
 * choices as a local draft. The draft is built from the current filter when the dialog mounts, and
 * typing or tapping changes only that draft. On closing, it is converted back to a filter and
 * handed to the caller, so nothing outside changes before that. The reset button empties the draft
 * but leaves the dialog open.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isFigure } from '@/foundation/helper/typedFigure';
import { flags } from '@/foundation/state/flags';
import type { CatalogFilterValue } from '@/storage/readers/catalogueFilter';
import { Chip } from '@/widgets/Chip';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { entryOf, type FilterEntry, filterOf, noFilter, offeredTags, toggled } from './catalogFilter';

interface CatalogFilterProps {
  currentlySelected: CatalogFilterValue | undefined;
  /** Called with the new filter; undefined if it is empty. */
  onClose: (filter: CatalogFilterValue | undefined) => void;
}

/**
 * Each title is a key of the texts, and from and to are keys of the draft. The const assertion
 * keeps them as literal types, which End and the lookup in texts rely on.
 */
const STOCKS = [
  { title: 'avail_stock', from: 'a_qty_from', to: 'a_qty_to' },
  { title: 'ready_stock', from: 'r_qty_from', to: 'r_qty_to' },
] as const;

/**
 * Resolves to a_qty_from, a_qty_to, r_qty_from or r_qty_to, so a range added above extends it
 * without a change here.
 */
type End = (typeof STOCKS)[number]['from' | 'to'];

/** Filters the groups by tags and stock of their products. */
export const CatalogFilter = ({ currentlySelected, onClose }: CatalogFilterProps) => {
  const texts = useTexts();
  // The initialiser runs on the first render only, so a later change of currentlySelected does not
  // overwrite what the user has entered.
  const [entry, setEntry] = useState(() => entryOf(currentlySelected));
  const { tags, ...ends } = entry;
  // The ends are texts, so a typed '0' counts as filled while an empty field does not.
  const isFilled = Object.keys(tags).length > 0 || Object.values(ends).some(Boolean);

  // Called as a plain function, not rendered as a component: a component defined here would be a
  // new type on each render, and its field would remount and lose the focus while typing. Text
  // that isFigure rejects leaves the draft unchanged, so the controlled field keeps its former
  // value.
  const endField = (end: End, label: string) => (
    <View style={styles.field}>
      <TextField
        aria-label={label}
        placeholder={label}
        inputMode="numeric"
        maxLength={4}
        selectTextOnFocus
        value={entry[end]}
        onChangeText={(text) =>
          isFigure(text) && setEntry((before) => ({ ...before, [end]: text }) satisfies FilterEntry)
        }
      />
    </View>
  );

  return (
    <ScreenModal
      open
      ignoresBack
      title={texts.filter}
      // Closing applies the filter; the icon shows whether it is set.
      icon={isFilled ? 'check' : undefined}
      onClose={() => onClose(filterOf(entry))}
      actions={<BarButton text={texts.reset_title.toUpperCase()} onPress={() => setEntry(noFilter)} />}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        {STOCKS.map(({ title, from, to }) => (
          <View key={title} style={styles.section}>
            <PlainText style={styles.heading}>{texts[title]}</PlainText>
            <View style={styles.row}>
              {endField(from, texts.minimum)}
              {endField(to, texts.maximum)}
            </View>
          </View>
        ))}
        <View style={styles.divider} />
        {offeredTags(flags.app_catalog_filter)?.map(({ name, values }) => (
          <View key={name} style={styles.section}>
            <PlainText style={styles.heading}>{name}</PlainText>
            <View style={styles.chips}>
              {values.map((value) => {
                // Undefined if the draft has no values under this name, which leaves the chip in
                // its normal look.
                const isChosen = tags[name]?.includes(value);
                return (
                  <Chip
                    key={value}
                    text={value}
                    backgroundColor={isChosen ? shade.accent : undefined}
                    textStyle={isChosen && styles.chosen}
                    onPress={() => setEntry(toggled(entry, name, value))}
                  />
                );
              })}
            </View>
          </View>
        ))}
      </ScrollView>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.m },
  section: { gap: space.s },
  heading: { ...type.body, fontWeight: '600', color: shade.ink },
  row: { flexDirection: 'row', gap: space.m },
  field: { flex: 1 },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: shade.line },
  /** Leaves enough space between the rows to tap them. */
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s, rowGap: space.m },
  chosen: { color: 'white', fontWeight: '700' },
});
