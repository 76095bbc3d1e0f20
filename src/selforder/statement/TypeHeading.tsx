/*
 * Draws a coloured bar with the name of a document type; the type decides both the colour and the
 * wording. The theme's type is imported as letters because the prop already uses that name.
 */
import { StyleSheet, View } from 'react-native';
import { typeText } from '@/collections/statements/statementTexts';
import { headingColour } from '@/server/pages/ageingDocument';
import { PlainText } from '@/widgets/PlainText';
import { type as letters, space } from '@/widgets/theme';

/** The heading above the documents of a type, such as "Invoice". */
export const TypeHeading = ({ type }: { type: string }) => (
  <View style={[styles.heading, { backgroundColor: headingColour(type) }]}>
    <PlainText role="heading" style={styles.text}>
      {typeText(type)}
    </PlainText>
  </View>
);

/**
 * The text is white whatever the type, so headingColour has to supply backgrounds that white is
 * readable on.
 */
const styles = StyleSheet.create({
  heading: { paddingHorizontal: space.m, paddingVertical: space.xs },
  text: { ...letters.body, fontWeight: '700', color: 'white' },
});
