/*
 * Draws one document as a pressable table row: number, code with date, amount and balance.
 * `item.checked` and the selection props together decide whether the number becomes a check mark
 * and whether the row is shaded. The row is memoized with a shallow comparison, so callers should
 * pass `click`, `write` and `style` with a stable identity; a new function or object at each
 * render makes the row render again.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import type { Amount } from '@/foundation/helper/numbers';
import { type AgeingDocument, rowColour, shownBalance } from '@/server/pages/ageingDocument';
import { CheckMark } from '@/widgets/CheckMark';
import { FadeIn } from '@/widgets/FadeIn';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';
import { columns, tableAmount } from './statementTable';

interface StatementRowProps {
  /** One-based. */
  counter: number;
  item: AgeingDocument;
  /**
   * Without it the row is disabled and can't be pressed.
   */
  click?: (item: AgeingDocument) => void;
  /** Hides the row if the document is settled. */
  outstandingOnly?: boolean;
  /** Whether the customer can't select this document. */
  block?: boolean;
  /** Whether the customer has selected this document; `undefined` outside of a selection. */
  selected?: boolean;
  /** How amounts are formatted. */
  write?: (amount: Amount) => string;
  style?: StyleProp<ViewStyle>;
}

/**
 * `isOpen` means that the document is waiting for confirmation, that is, its `checked` is 0.
 */
interface RowNumberProps extends Pick<StatementRowProps, 'counter' | 'block' | 'selected'> {
  isOpen: boolean;
}

/**
 * A check mark takes the place of the plain number when the row is blocked or open. An open
 * document is marked as rejected just outside of a selection, where `selected` is undefined;
 * within one, `selected` is true or false and drives the mark instead.
 */
const RowNumber = ({ counter, block, selected, isOpen }: RowNumberProps) =>
  block || isOpen ? (
    <View style={columns.number}>
      <CheckMark
        active={selected}
        block={block}
        rejected={isOpen && selected === undefined}
        text={`${counter}.`}
        fontSize={13}
        margin={2}
      />
    </View>
  ) : (
    <PlainText style={[columns.text, columns.number]}>{`${counter}.`}</PlainText>
  );

/** A document as a row of a statement. */
export const StatementRow = memo(
  ({
    counter,
    item,
    click,
    outstandingOnly = false,
    block = false,
    selected,
    write = tableAmount,
    style,
  }: StatementRowProps) => {
    // The filter and the red colour below both use this value, not `item.amount`.
    const balance = shownBalance(item);
    // Hides negative balances as well as zero. `counter` comes from the caller, so the rows that
    // remain don't renumber themselves.
    if (outstandingOnly && balance <= 0) return null;
    // -1 means neither confirmed nor waiting for confirmation.
    const mark = item.checked ?? -1;
    // With `checked` 0 the row gets the check mark, with 1 the shaded background, and with null or
    // undefined neither, unless `block` or `selected` asks for it.
    return (
      <FadeIn counter={counter}>
        <Touch
          disabled={!click}
          aria-selected={selected}
          onPress={() => click?.(item)}
          style={[
            columns.row,
            styles.row,
            { borderLeftColor: rowColour(item.type) },
            (selected || (mark !== 0 && mark !== -1)) && styles.confirmed,
            style,
          ]}
        >
          <RowNumber counter={counter} block={block} selected={selected} isOpen={mark === 0} />
          <View style={columns.code}>
            <PlainText style={[columns.text, columns.bold]}>{item.code}</PlainText>
            <PlainText style={columns.small}>{shownDate(item.date, true)}</PlainText>
          </View>
          <FText style={[columns.text, columns.amount]}>{write(item.amount)}</FText>
          <FText style={[columns.text, columns.bold, columns.amount, balance > 0 && columns.owed]}>
            {write(balance)}
          </FText>
        </Touch>
      </FadeIn>
    );
  },
);

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    paddingVertical: space.s,
    borderLeftWidth: 3,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  confirmed: { backgroundColor: '#ECEFF1' },
});
