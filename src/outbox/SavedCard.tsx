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
  /** Left out where nobody knows the record by it. */
  number?: string;
  /** At the end of the first line: a warehouse, a mark. */
  aside?: ReactNode;
  /** The customer, or what else the record is about. */
  title: string;
  /** Its dates, and what fits beside them. */
  facts?: readonly IconFactProps[];
  /** More about the record. */
  children?: ReactNode;
  standing?: Standing;
  /** Without it the record can't be opened. */
  onOpen?: () => void;
  onHold?: () => void;
  /** The colour of a card that is chosen. */
  chosen?: string;
  remove?: CardButton;
  transfer?: CardButton;
  amount?: string;
  /** Stands at the end of the foot in place of the transfer, which then stands at its start. */
  tag?: ReactNode;
}

/** A record in the list of those that wait to be sent. While it is on its way nothing else can be done with it. */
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
    // The buttons of all cards are called alike: the group says whose they are.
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
    paddingLeft: EDGE,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  // Its texts stay where they are.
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
