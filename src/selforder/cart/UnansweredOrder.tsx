import { StyleSheet, View } from 'react-native';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { shade, space } from '@/widgets/theme';
import { cartText } from './cartTexts';

/** Tells that the back office may already have the order in the cart, and how to make sure or cancel it. */
export const UnansweredOrder = ({ number }: { number: string }) => {
  const progress = useProgress('document', number);
  if (progress !== undefined) return null;
  return (
    <View style={styles.order}>
      <StandingLine standing={{ tone: 'bad', text: cartText('no_answer') }} progress={undefined} />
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
