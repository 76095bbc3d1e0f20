import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { listPrices, type PriceListEntry, specialPrices, withoutRepeats } from '../pricing/priceList';
import { pickedPrice, type Step } from './entryState';
import type { Sale } from './lineEntry';

interface PriceRowProps {
  entry: PriceListEntry;
  /** List prices that wait for a tap show a link instead; "never" shows neither. */
  standard: 'shown' | 'link' | 'never';
  minimum: 'shown' | 'link' | 'never';
  onStandard: () => void;
  onMinimum: () => void;
  onPick: () => void;
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch onPress={onPress} hitSlop={TOUCH_AREA}>
    <PlainText style={styles.link}>{text}</PlainText>
  </Touch>
);

const PriceRow = ({ entry, standard, minimum, onStandard, onMinimum, onPick }: PriceRowProps) => {
  const texts = useTexts();
  return (
    <Touch onPress={onPick} style={[styles.tile, { borderColor: entry.color }]}>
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
    </Touch>
  );
};

/** A customer whose price is his own need not see that of others. */
const hidesListPrices = ({ restrictions, hasUsualPrice }: Sale): boolean =>
  restrictions.includes('list_price') || (isOn(flags.app_exclude_uomprice) && hasUsualPrice);

interface PriceListProps {
  sale: Sale;
  change: (step: Step) => void;
}

/** Every price of the product; a tap takes one over. */
export const PriceList = memo(({ sale, change }: PriceListProps) => {
  const texts = useTexts();
  const { settings, units, offers } = sale;
  const [showsStandard, setShowsStandard] = useState(settings.stdPrice === 'always');
  const [showsMinimum, setShowsMinimum] = useState(settings.minPrice === 'always');
  const entries = useMemo(
    () =>
      withoutRepeats([
        ...specialPrices(offers, texts),
        ...(hidesListPrices(sale) ? [] : listPrices(units, texts)),
      ]),
    [sale, offers, units, texts],
  );
  if (sale.restrictions.includes('price_list')) return null;

  const hasStandard = isOn(flags.app_special_price_qty_show);
  const standardOf = ({ isSpecial }: PriceListEntry) => {
    if (!hasStandard) return 'never';
    return isSpecial || showsStandard ? 'shown' : 'link';
  };
  const minimumOf = ({ isSpecial }: PriceListEntry) => {
    if (isSpecial) return 'shown';
    if (settings.minPrice === 'never') return 'never';
    return showsMinimum ? 'shown' : 'link';
  };
  return entries.map((entry) => (
    <PriceRow
      key={JSON.stringify(entry)}
      entry={entry}
      standard={standardOf(entry)}
      minimum={minimumOf(entry)}
      onStandard={() => setShowsStandard(true)}
      onMinimum={() => setShowsMinimum(true)}
      onPick={() => change(pickedPrice(entry))}
    />
  ));
});

const TOUCH_AREA = { top: 12, bottom: 12, left: 8, right: 8 };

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
  title: { ...type.body, color: shade.ink },
  bold: { fontWeight: '700' },
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  indented: { paddingLeft: space.s },
  price: { ...type.small, color: shade.ink },
  link: { ...type.small, color: shade.accent, textDecorationLine: 'underline' },
});
