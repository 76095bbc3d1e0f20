import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { space, type } from '@/widgets/theme';
import type { KindName } from './kinds';
import { useProgress } from './progress';

interface SendingBarProps {
  kind: KindName;
  /** "" until a record is sent. */
  id: string;
  colour: string;
}

/** Progress of the last sent record, on screens that are ready for the next one. */
export const SendingBar = ({ kind, id, colour }: SendingBarProps) => {
  const progress = useProgress(kind, id);
  if (progress === undefined) return null;
  return (
    <View role="status" style={[styles.bar, { backgroundColor: colour }]}>
      <ActivityIndicator size="small" color="white" />
      <PlainText style={styles.text}>{`${id}: ${progress}`}</PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.s, paddingLeft: space.m },
  text: { ...type.small, fontWeight: '600', color: 'white', flex: 1 },
});
