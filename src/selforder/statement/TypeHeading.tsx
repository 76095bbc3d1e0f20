import { StyleSheet, View } from 'react-native';
import { headingColour } from '@/server/pages/ageingDocument';
import { PlainText } from '@/widgets/PlainText';
import { type as letters, space } from '@/widgets/theme';
import { ownStatementTexts } from './ownStatementTexts';

/** Stands above the documents of one type, such as "Invoice". */
export const TypeHeading = ({ type }: { type: string }) => {
  const names: Readonly<Record<string, string>> = ownStatementTexts();
  return (
    <View style={[styles.heading, { backgroundColor: headingColour(type) }]}>
      <PlainText role="heading" style={styles.text}>
        {names[type] ?? type}
      </PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  heading: { paddingHorizontal: space.m, paddingVertical: space.xs },
  text: { ...letters.body, fontWeight: '700', color: 'white' },
});
