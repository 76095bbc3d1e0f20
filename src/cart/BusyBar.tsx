/*
 * Shows a small white spinner beside a text on a bar in the caller's colour. The text takes up the
 * remaining width, and the status role marks the bar as a live message for screen readers.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { space, type } from '@/widgets/theme';

/** Says that the document is being saved or sent. */
export const BusyBar = ({ text, colour }: { text: string; colour: string }) => (
  <View role="status" style={[styles.bar, { backgroundColor: colour }]}>
    <ActivityIndicator size="small" color="white" />
    <PlainText style={styles.text}>{text}</PlainText>
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.s, paddingLeft: space.m },
  text: { ...type.small, fontWeight: '600', color: 'white', flex: 1 },
});
