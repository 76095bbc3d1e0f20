/*
 * Draws a one-line bar with a customer's name in capitals, or nothing if no name is known.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { COLOR_CON, documentColours } from '@/foundation/constants/colours';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { PlainText } from '@/widgets/PlainText';

/** Shows the document's customer, in the colour of the document type when the bar was mounted. */
export const DocCustomerBanner = ({ customer }: { customer?: string | null }) => {
  // Keeps the first values for the bar's lifetime; an unlisted document type gets the default
  // colour.
  const [first] = useState({
    customer,
    backgroundColor: documentColours[currentDocumentType() ?? ''] ?? COLOR_CON,
  });
  // A new name wins, but an emptied one falls back: 'Shop A' followed by null still shows SHOP A.
  const name = customer || first.customer;
  if (!name) return null;
  return (
    <PlainText numberOfLines={1} style={[styles.bar, { backgroundColor: first.backgroundColor }]}>
      {name.toUpperCase()}
    </PlainText>
  );
};

const styles = StyleSheet.create({
  bar: {
    height: 20,
    lineHeight: 20,
    fontSize: 12,
    fontWeight: '600',
    textAlign: 'center',
    color: 'white',
  },
});
