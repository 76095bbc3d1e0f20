import { StyleSheet, View } from 'react-native';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { shade, space } from '@/widgets/theme';
import { cartText } from './cartTexts';

interface OrderedAlreadyProps {
  number: string;
  /** Why the back office didn't cancel it; missing if there was no reply. */
  refusal?: string;
  /** Without goods, the order can't be sent again. */
  isEmpty: boolean;
}

/** Tells that the back office may already have the order in the cart, and what the customer can do about it. */
export const OrderedAlready = ({ number, refusal: reason, isEmpty }: OrderedAlreadyProps) => {
  const progress = useProgress('document', number);
  if (progress !== undefined) return null;
  const unanswered = isEmpty ? 'no_answer_empty' : 'no_answer';
  const text = reason === undefined ? cartText(unanswered) : cartText('kept', { reason });
  return (
    <View style={styles.order}>
      <StandingLine standing={{ tone: 'bad', text }} progress={undefined} />
    </View>
  );
};

const styles = StyleSheet.create({
  order: {
    padding: space.m,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    backgroundColor: shade.ground,
  },
});
