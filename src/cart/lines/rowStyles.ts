import { StyleSheet } from 'react-native';
import { shade, space, type } from '@/widgets/theme';

/** The styles that all rows of the cart share. */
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
