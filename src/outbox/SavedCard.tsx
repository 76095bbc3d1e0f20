import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/widgets/Button';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space } from '@/widgets/theme';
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
  standing?: Standing;
  /** What is told of the record. */
  children: ReactNode;
  onOpen: () => void;
  remove?: CardButton;
  transfer?: CardButton;
}

/** A record in the list of those that wait to be sent. While it is on its way nothing else can be done with it. */
export const SavedCard = ({ kind, id, standing, children, onOpen, remove, transfer }: SavedCardProps) => {
  const progress = useProgress(kind, id);
  const isBusy = progress !== undefined;
  const content = useId();
  return (
    // The buttons of all cards are called alike: the group says whose they are.
    <View role="group" aria-labelledby={content} style={styles.card}>
      <Touch id={content} disabled={isBusy} onPress={onOpen} style={styles.content}>
        {children}
        {standing && <StandingLine standing={standing} progress={progress} />}
      </Touch>
      {remove && transfer && (
        <View style={styles.foot}>
          <Button kind="danger" {...remove} disabled={isBusy} style={styles.button} />
          <Button kind="secondary" {...transfer} disabled={isBusy} style={styles.button} />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { gap: space.xs, padding: space.m, paddingBottom: space.s },
  foot: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.xs },
  button: { backgroundColor: 'transparent' },
});
