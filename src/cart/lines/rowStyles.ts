import { StyleSheet } from 'react-native';
import { shade, space, type } from '@/widgets/theme';

/** What all rows of the cart have in common. */
export const rowStyles = StyleSheet.create({
  row: {
    paddingHorizontal: space.m,
    paddingVertical: 12,
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  title: { ...type.body, fontWeight: '600', color: shade.ink },
  subtitle: { ...type.body, color: shade.ink },
  info: { ...type.small, color: shade.quiet },
});
