/*
 * Lists the special prices and, where the context allows it, the list prices as tiles, of which a
 * tap makes one the price of the line. The entries are built from offers and units, freed of
 * repeats and compared with the price in force to mark the one in use. Whether standard and
 * minimum prices are revealed is state shared by all tiles, so a tap on one link reveals that
 * price throughout the list.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { pricedFields } from '../pricing/calculators';
import {
  entryOf,
  listPrices,
  type PriceListEntry,
  specialPrices,
  withoutRepeats,
} from '../pricing/priceList';
import { pickedPrice } from './entryState';
import { entryText } from './entryTexts';
import type { Step } from './lineEntry';
import { priceInForce } from './priceInForce';
import type { LineInHand } from './useLineEntry';

/**
 * 'link' is the state in between: the price is hidden, but a tap can reveal it.
 */
type Visibility = 'shown' | 'link' | 'never';

interface PriceRowProps {
  entry: PriceListEntry;
  /** Marks the price that the line uses. */
  isUsed: boolean;
  /** Depending on the setting, list prices are always visible, shown after a tap on a link, or hidden. */
  standard: Visibility;
  minimum: Visibility;
  onStandard: () => void;
  onMinimum: () => void;
  /**
   * Has to remain the same function between renders for the memoized row to be skipped.
   */
  change: (step: Step) => void;
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch onPress={onPress} hitSlop={TOUCH_AREA}>
    <PlainText style={styles.link}>{text}</PlainText>
  </Touch>
);

/**
 * Typing elsewhere in the line renders the list again. The memo skips those tiles whose props are
 * all unchanged.
 */
const PriceRow = memo((props: PriceRowProps) => {
  const { entry, isUsed, standard, minimum, onStandard, onMinimum, change } = props;
  const texts = useTexts();
  return (
    <Touch
      aria-selected={isUsed}
      onPress={() => change(pickedPrice(entry))}
      style={[styles.tile, { borderColor: entry.color }, isUsed && styles.used]}
    >
      {entry.row0 !== '' && (
        <PlainText style={[styles.title, isOn(flags.app_special_price_qty) && styles.bold]}>
          {entry.row0}
        </PlainText>
      )}
      <View style={[styles.prices, entry.isSpecial && styles.indented]}>
        {standard === 'shown' && <PlainText style={styles.price}>{entry.row1}</PlainText>}
        {standard === 'link' && <Link text={texts.show_std} onPress={onStandard} />}
        {minimum === 'shown' && <PlainText style={styles.price}>{entry.row2}</PlainText>}
        {minimum === 'link' && <Link text={texts.show_min} onPress={onMinimum} />}
      </View>
      {entry.otherDays && (
        <PlainText style={styles.otherDays}>{entryText('not_today', { days: entry.otherDays })}</PlainText>
      )}
      {isUsed && (
        <View aria-label={entryText('in_use')} style={styles.mark}>
          <Icon name="check-circle" size={20} color={shade.accent} />
        </View>
      )}
    </Touch>
  );
});

/** All prices of the product; a tap uses one for the line. */
export const PriceList = ({ line }: { line: LineInHand }) => {
  const texts = useTexts();
  const { context, entry: entered, figures, change } = line;
  const { settings, units, offers } = context;
  // The setting is read only for the first render. With 'always' the prices start revealed;
  // otherwise the list prices wait for a tap.
  const [showsStandard, setShowsStandard] = useState(settings.stdPrice === 'always');
  const [showsMinimum, setShowsMinimum] = useState(settings.minPrice === 'always');
  // Keeps the same entry objects until an input changes. Without this, each render would create
  // new ones and the memoized rows would gain nothing.
  const entries = useMemo(
    () =>
      withoutRepeats([
        ...specialPrices(offers, texts),
        ...(context.showsListPrices ? listPrices(units, texts) : []),
      ]),
    [context, offers, units, texts],
  );
  // The callback only ever reveals, so there is no way back to the link while the list is mounted.
  // React's setter is stable, hence the empty dependencies.
  const showStandard = useCallback(() => setShowsStandard(true), []);
  const showMinimum = useCallback(() => setShowsMinimum(true), []);
  // Must stay below the hooks, since React needs the same hooks in the same order at each render,
  // even if the restriction changes.
  if (context.restrictions.includes('price_list')) return null;

  const { unit_price } = pricedFields(figures);
  // The result is compared by identity further down, so it has to be an element of `entries`; an
  // equal copy would mark no tile.
  const used = entryOf(entries, priceInForce(entered, context), unit_price);

  const hasStandard = isOn(flags.app_special_price_qty_show);
  // The flag comes first and hides the standard price even for special prices. With the flag on, a
  // special price shows it at once, while a list price shows a link until one is tapped.
  const standardOf = ({ isSpecial }: PriceListEntry) => {
    if (!hasStandard) return 'never';
    return isSpecial || showsStandard ? 'shown' : 'link';
  };
  // Special prices are tested before the setting, so their second text stays visible even if
  // minimum prices are set to 'never'. For list prices 'never' also removes the link.
  const minimumOf = ({ isSpecial }: PriceListEntry) => {
    if (isSpecial) return 'shown';
    if (settings.minPrice === 'never') return 'never';
    return showsMinimum ? 'shown' : 'link';
  };
  // The key is the entry's whole content, which relies on repeats having been removed. A tile
  // therefore keeps its identity if others are added before it.
  return entries.map((entry) => (
    <PriceRow
      key={JSON.stringify(entry)}
      entry={entry}
      standard={standardOf(entry)}
      minimum={minimumOf(entry)}
      isUsed={entry === used}
      onStandard={showStandard}
      onMinimum={showMinimum}
      change={change}
    />
  ));
};

/**
 * Reaches less far to the sides than up and down, as two links may stand next to each other.
 */
const TOUCH_AREA = { top: 12, bottom: 12, left: 8, right: 8 };

/**
 * `used` thickens the border from 1 to 2 but sets no colour, so the tile keeps the colour of its
 * entry. The check mark is positioned absolutely and takes no space; the right padding of `title`
 * keeps a long title clear of it.
 */
const styles = StyleSheet.create({
  tile: {
    minHeight: TOUCH,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderWidth: 1,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  used: { borderWidth: 2, backgroundColor: shade.tint },
  mark: { position: 'absolute', right: space.s, top: space.s },
  title: { ...type.body, color: shade.ink, paddingRight: space.l },
  bold: { fontWeight: '700' },
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  indented: { paddingLeft: space.s },
  price: { ...type.small, color: shade.ink },
  otherDays: { ...type.small, color: shade.danger, paddingLeft: space.s },
  link: { ...type.small, color: shade.accent, textDecorationLine: 'underline' },
});
