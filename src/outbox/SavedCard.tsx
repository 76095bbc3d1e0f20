import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/widgets/Button';
import { IconFact, type IconFactProps } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import type { KindName } from './kinds';
import { useProgress } from './progress';
import { StandingLine } from './StandingLine';
import type { Standing } from './standing';

interface CardButton {
  readonly text: string;
  readonly onPress: () => unknown;
}

interface SavedCardProps {
  kind: KindName;
  id: string;
  /** Leave it out if users don't know the record by its number. */
  number?: string;
  /** At the end of the first line, for example a warehouse. */
  aside?: ReactNode;
  /** The customer, or the subject of the record. */
  title: string;
  /** Dates and other short facts. */
  facts?: readonly IconFactProps[];
  /** More details. */
  children?: ReactNode;
  standing?: Standing;
  /** If missing, the record can't be opened. */
  onOpen?: () => void;
  onHold?: () => void;
  /** Border colour of a selected card. */
  chosen?: string;
  remove?: CardButton;
  transfer?: CardButton;
  amount?: string;
  /** Replaces the transfer button at the end of the footer and moves it to the start. */
  tag?: ReactNode;
}

/** Card for a record that hasn't been sent yet. It can't be changed while it is being sent. */
export const SavedCard = ({
  kind,
  id,
  number,
  aside,
  title,
  facts = [],
  children,
  standing,
  onOpen,
  onHold,
  chosen,
  ...foot
}: SavedCardProps) => {
  const progress = useProgress(kind, id);
  const isBusy = progress !== undefined;
  const { remove, transfer, amount, tag } = foot;
  const transferButton = transfer && (
    <Button kind="secondary" {...transfer} disabled={isBusy} style={styles.button} />
  );
  const content = useId();
  const heading = <PlainText style={styles.title}>{title}</PlainText>;
  return (
    // All cards have the same buttons; the group's label tells them apart for screen readers.
    <View
      role="group"
      aria-labelledby={content}
      style={[styles.card, chosen !== undefined && [styles.chosen, { borderColor: chosen }]]}
    >
      <Touch
        id={content}
        aria-selected={chosen !== undefined}
        disabled={isBusy || !onOpen}
        onPress={onOpen}
        onLongPress={onHold}
        style={styles.content}
      >
        <View style={styles.head}>
          {number ? <PlainText style={styles.quiet}>{number}</PlainText> : heading}
          {typeof aside === 'string' ? <PlainText style={styles.quiet}>{aside}</PlainText> : aside}
        </View>
        {number ? heading : null}
        {facts.length > 0 && (
          <View style={styles.facts}>
            {facts.map((fact) => (
              <IconFact key={fact.icon} {...fact} />
            ))}
          </View>
        )}
        {children}
        {standing && <StandingLine standing={standing} progress={progress} />}
      </Touch>
      {(remove || transfer || amount) && (
        <View style={styles.foot}>
          {remove && <Button kind="danger" {...remove} disabled={isBusy} style={styles.button} />}
          {tag && transferButton}
          {amount && <PlainText style={styles.amount}>{amount}</PlainText>}
          {tag ?? transferButton}
        </View>
      )}
    </View>
  );
};

const EDGE = 5;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    paddingHorizontal: EDGE,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  // Keeps the text in place.
  chosen: { borderLeftWidth: 1 + EDGE, paddingLeft: 0 },
  content: { gap: space.xs, paddingHorizontal: space.s, paddingTop: space.s + 2, paddingBottom: space.xs },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  quiet: { ...type.small, color: shade.quiet, flexShrink: 1 },
  title: { ...type.title, flexShrink: 1, color: shade.ink },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 48 },
  button: { backgroundColor: 'transparent', paddingHorizontal: space.s },
  amount: { ...type.body, flex: 1, fontWeight: '700', textAlign: 'center', color: shade.ink },
});
