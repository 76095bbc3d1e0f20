import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { ShelfEntry } from '@/fieldwork/counting';
import type { CountedProduct } from '@/fieldwork/shelfEntries';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BadgeFrame } from './BadgeFrame';
import { CountFormActions } from './CountFormActions';
import { quantitiesOf } from './countForm';
import { countText } from './countTexts';
import { FullCount } from './FullCount';
import { QuantityField } from './QuantityField';
import { useUnitCount } from './useUnitCount';

interface StockTakeUomCardProps {
  product: CountedProduct;
  unit: string;
  custCode: string;
  stored: ShelfEntry | undefined;
  /** Starts with the quantities only. They replace the stored ones. */
  minimalView: boolean;
  autoFocus: boolean;
  showCancel: boolean;
  onDone?: () => void;
}

const Sum = ({ before, after }: { before: number; after: number }) => (
  <PlainText style={styles.sum}>
    {`${useTexts().stk_from_shelf.toUpperCase()} +${before} = ${after}`}
  </PlainText>
);

/** Counts one unit of a product. */
export const StockTakeUomCard = (props: StockTakeUomCardProps) => {
  const { product, unit, custCode, stored, minimalView, autoFocus, showCancel, onDone } = props;
  const texts = useTexts();
  const [isFull, setIsFull] = useState(!minimalView);
  const { form, change, isSaved, save, remove } = useUnitCount({
    ...{ product, unit, custCode, stored, isFull, onDone },
  });
  const current = useRef<TextInput>(null);
  const suggested = useRef<TextInput>(null);
  const begins = autoFocus && (stored?.current_quantity ? 'suggested' : 'current');
  const after = quantitiesOf(form, stored, isFull);
  const showsSum = isFull && stored !== undefined;
  /** Shows the stored quantity while a new one is typed. */
  const badgeOf = (quantity: number | null | undefined) =>
    isFull || !quantity ? undefined : String(quantity);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <PlainText role="heading" style={styles.unit}>
          {unit}
        </PlainText>
        <View style={styles.shelf}>
          <TextField
            aria-label={countText('shelf')}
            placeholder={countText('shelf')}
            autoCapitalize="characters"
            autoCorrect={false}
            submitBehavior="submit"
            value={form.shelf_location}
            onChangeText={(text) => change({ shelf_location: text.toUpperCase() })}
            onSubmitEditing={() => current.current?.focus()}
          />
        </View>
        <IconButton
          name={isFull ? 'unfold-less' : 'unfold-more'}
          aria-label={countText(isFull ? 'less' : 'more')}
          size={24}
          width={TOUCH}
          color={shade.accent}
          onClick={() => setIsFull(!isFull)}
        />
      </View>
      <View style={styles.row}>
        <View style={styles.half}>
          <BadgeFrame top={badgeOf(stored?.current_quantity)}>
            <QuantityField
              ref={current}
              autoFocus={begins === 'current'}
              label={texts.current.toUpperCase()}
              value={form.current}
              onChange={(quantity) => change({ current: quantity })}
              onSubmit={isFull ? () => suggested.current?.focus() : save}
            />
          </BadgeFrame>
          {showsSum && <Sum before={stored.current_quantity ?? 0} after={after.current_quantity} />}
        </View>
        <View style={styles.half}>
          <BadgeFrame top={badgeOf(stored?.suggested_quantity)}>
            <QuantityField
              ref={suggested}
              autoFocus={begins === 'suggested'}
              label={texts.suggested.toUpperCase()}
              value={form.suggested}
              onChange={(quantity) => change({ suggested: quantity })}
              onSubmit={isFull ? () => suggested.current?.blur() : save}
            />
          </BadgeFrame>
          {showsSum && <Sum before={stored.suggested_quantity ?? 0} after={after.suggested_quantity} />}
        </View>
      </View>
      {isFull && <FullCount form={form} change={change} />}
      <CountFormActions
        isSaved={isSaved}
        onSave={save}
        onDelete={stored && remove}
        onCancel={showCancel ? onDone : undefined}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: space.s,
    padding: space.m,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  unit: { ...type.title, flex: 1, lineHeight: TOUCH, color: shade.ink },
  shelf: { flex: 1 },
  half: { flex: 1, gap: space.xs },
  sum: { ...type.small, color: shade.quiet },
});
