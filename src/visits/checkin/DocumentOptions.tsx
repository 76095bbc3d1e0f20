/*
 * Shows a bottom sheet with one coloured tile per document type. `tileOf` turns each type into its
 * name, colour and icon, and a tap hands the type back to the caller. The caller owns the open
 * state, so a tap on a tile does not close the sheet by itself.
 */
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { tileOf } from './visitDocumentTypes';

/**
 * The types in `listItems` also serve as React keys, so each should occur once.
 */
interface DocumentOptionsProps {
  title: string;
  /** Document types in display order. */
  listItems: readonly string[];
  open: boolean;
  onPress: (type: string) => void;
  onDismiss: () => void;
}

export const DocumentOptions = ({ title, listItems, open, onPress, onDismiss }: DocumentOptionsProps) => {
  const texts = useTexts();
  return (
    <BottomSheet staysOpen open={open} title={title} onClose={onDismiss}>
      <View style={styles.tiles}>
        {listItems
          .map((item) => tileOf(item, texts))
          .map(({ type: documentType, name, colour, icon }) => (
            <Touch
              key={documentType}
              onPress={() => onPress(documentType)}
              style={[styles.tile, { backgroundColor: colour }]}
            >
              <Icon name={icon} size={28} color="white" />
              <PlainText style={styles.name}>{name}</PlainText>
            </Touch>
          ))}
      </View>
    </BottomSheet>
  );
};

/**
 * Tiles start at 136 wide and grow to fill their row. Leaving gaps aside, a row of 320 holds two
 * tiles (272), as three would need 408, and each grows to 160. A single tile in the last row takes
 * its full width.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.m },
  tile: {
    flexBasis: 136,
    flexGrow: 1,
    minHeight: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderRadius: corner.m,
  },
  name: { ...type.body, fontWeight: '700', color: 'white' },
});
