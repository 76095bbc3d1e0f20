/*
 * Draws a counted product with a small table below it: a row of headings, then a row for each
 * counted unit with its remark, if any. Headings and counts both go through `Cells`, which places
 * texts purely by their order. A tap hands the whole line to the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CountedLine, ShelfEntry } from '@/fieldwork/counting';
import { PREF_SEARCH_PNAME } from '@/foundation/constants/preferenceValues';
import { shownDate } from '@/foundation/helper/dateTexts';
import { ProductRow } from '@/products/ProductRow';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, type } from '@/widgets/theme';
import { expiryOf } from './countForm';
import { countText } from './countTexts';

interface StockTakeBagItemProps {
  line: CountedLine;
  /** Also shown, since users recognise products by the fields they search. */
  searchFields: readonly string[];
  onPress: (line: CountedLine) => void;
}

/**
 * The headings have to follow the order of `cellsOf`: unit, expiry date and the two quantities. A
 * new or moved column needs a change in both.
 */
const HEADS = ['uom', 'exp', 'cur', 'sug'] as const;

/**
 * The second column holds the date and is wider. With shares of 1, 1.6, 1 and 1 it gets 1.6 of
 * 4.6, about 35% of the width.
 */
const Cells = ({ texts, isHead = false }: { texts: readonly string[]; isHead?: boolean }) => (
  <View style={styles.cells}>
    {texts.map((text, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the cells never change their order
      <PlainText key={place} style={[styles.cell, place === 1 && styles.wide, isHead && styles.head]}>
        {text}
      </PlainText>
    ))}
  </View>
);

/**
 * Missing values become text: a missing unit leaves its cell empty, and quantities of null and 3
 * read "0" and "3".
 */
const cellsOf = (entry: ShelfEntry): string[] => [
  entry.unit_uom ?? '',
  shownDate(expiryOf(entry), true),
  String(entry.current_quantity ?? 0),
  String(entry.suggested_quantity ?? 0),
];

/** A counted product with the counts of each unit. */
export const StockTakeBagItem = memo(({ line, searchFields, onPress }: StockTakeBagItemProps) => {
  // The product name comes first, then the searched fields. Entries are keyed by `own_key`, so two
  // with the same unit don't clash.
  return (
    <ProductRow
      product={line}
      fields={[PREF_SEARCH_PNAME, ...searchFields]}
      end="arrow"
      onPress={() => onPress(line)}
    >
      <View style={styles.counts}>
        <Cells isHead texts={HEADS.map((head) => countText(head))} />
        {line.uom_list.map((entry) => (
          <View key={entry.own_key} style={styles.entry}>
            <Cells texts={cellsOf(entry)} />
            {entry.salesperson_remark && (
              <PlainText style={styles.note}>{entry.salesperson_remark}</PlainText>
            )}
          </View>
        ))}
      </View>
    </ProductRow>
  );
});

/**
 * `head` is applied after `cell`, so its smaller type and quiet colour win in the heading row.
 */
const styles = StyleSheet.create({
  note: { ...type.small, color: shade.quiet },
  counts: {
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderRadius: corner.s,
    backgroundColor: shade.ground,
  },
  entry: {
    paddingVertical: space.xs,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
  },
  cells: { flexDirection: 'row' },
  cell: { ...type.body, flex: 1, color: shade.ink },
  wide: { flex: 1.6 },
  head: { ...type.small, fontWeight: '700', color: shade.quiet },
});
