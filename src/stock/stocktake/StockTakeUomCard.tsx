/*
 * Holds the form for counting one unit, in a short version with quantities and a full one with
 * further fields. The form's values and the saving and removing come from `useUnitCount`; the card
 * adds the layout, the switch between both versions and the movement of the focus. Each field
 * reports its change as a part of the form, and submitting leads from the shelf to the quantities.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CountedQuantity } from './CountedQuantity';
import { CountFormActions } from './CountFormActions';
import { countText } from './countTexts';
import { FullCount } from './FullCount';
import { type UnitCountOptions, useUnitCount } from './useUnitCount';

interface StockTakeUomCardProps extends UnitCountOptions {
  /** Starts with the quantities only. They replace the stored ones. */
  minimalView: boolean;
  /**
   * Puts the cursor into one of the two quantities when the card appears.
   */
  autoFocus: boolean;
  showCancel: boolean;
}

/** Counts one unit of a product. */
export const StockTakeUomCard = ({ minimalView, autoFocus, showCancel, ...count }: StockTakeUomCardProps) => {
  // `count` goes to the hook as a whole, and the card itself uses only these three of its values.
  const { unit, stored, onDone } = count;
  const texts = useTexts();
  // `minimalView` sets only the first state. After that the button decides, and a later change of
  // the prop has no effect.
  const [isFull, setIsFull] = useState(!minimalView);
  const { form, change, isSaved, save, remove } = useUnitCount(count);
  const current = useRef<TextInput>(null);
  const suggested = useRef<TextInput>(null);
  // Starts at the first quantity that still needs a number. With 5 stored as current it is the
  // suggested one; with 0, null or nothing stored it is the current one. Without `autoFocus` this
  // is false and matches neither field.
  const begins = autoFocus && (stored?.current_quantity ? 'suggested' : 'current');
  // In the full form, submitting goes from current to suggested and then closes the keyboard,
  // since more fields follow. In the short form, submitting either quantity saves at once. The
  // shelf field uses "submit" so that it doesn't blur by itself before the focus moves on.
  // Deleting is offered only for a stored count.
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
            inCapitals
            autoCorrect={false}
            submitBehavior="submit"
            value={form.shelf_location}
            onChangeText={(shelf_location) => change({ shelf_location })}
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
        <CountedQuantity
          ref={current}
          autoFocus={begins === 'current'}
          label={texts.current.toUpperCase()}
          quantity={form.current}
          stored={stored?.current_quantity}
          isFull={isFull}
          onChange={(quantity) => change({ current: quantity })}
          onSubmit={isFull ? () => suggested.current?.focus() : save}
        />
        <CountedQuantity
          ref={suggested}
          autoFocus={begins === 'suggested'}
          label={texts.suggested.toUpperCase()}
          quantity={form.suggested}
          stored={stored?.suggested_quantity}
          isFull={isFull}
          onChange={(quantity) => change({ suggested: quantity })}
          onSubmit={isFull ? () => suggested.current?.blur() : save}
        />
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
});
