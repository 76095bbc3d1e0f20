/*
 * Shows one paid order with its state in the outbox and the ways to move it on. Progress and
 * standing are both looked up by the order number, and sending is left to the parent through
 * `onSend`. While there is progress to show, the button to send again is hidden; the contact
 * buttons appear when the standing has the tone `bad`.
 */
import { StyleSheet, View } from 'react-native';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { standings } from '@/outbox/standing';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { ContactButtons } from '../product/ContactButtons';
import { cartText } from './cartTexts';

interface PaidOrderProps {
  number: string;
  onSend: (number: string) => void;
}

/** A paid order that the back office hasn't accepted yet, with the reason. */
export const PaidOrder = ({ number, onSend }: PaidOrderProps) => {
  const progress = useProgress('document', number);
  // `standings` works on a list of numbers and returns a map, so a single order is wrapped and
  // picked out again; without an entry, no standing is drawn.
  const standing = useStored((db) => standings(db, 'document', [number]).get(number), [number]);
  return (
    <View style={styles.order}>
      <PlainText style={styles.title}>{cartText('paid', { number: number })}</PlainText>
      {standing && <StandingLine standing={standing} progress={progress} />}
      {progress === undefined && (
        <Button kind="secondary" icon="send" text={cartText('again')} onPress={() => onSend(number)} />
      )}
      {standing?.tone === 'bad' && <ContactButtons content={number} />}
    </View>
  );
};

const styles = StyleSheet.create({
  order: {
    gap: space.s,
    padding: space.m,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    backgroundColor: shade.ground,
  },
  title: { ...type.body, fontWeight: '700', color: shade.ink },
});
