import { corner, raised, shade, space } from '@/widgets/theme';

/** The card style for members of packages and groups. */
export const memberCard = {
  gap: space.s,
  marginHorizontal: space.s,
  marginTop: space.s,
  padding: space.m,
  borderRadius: corner.m,
  backgroundColor: shade.paper,
  ...raised,
} as const;

/** Styles for the `ProductRow` on the card. */
export const memberProduct = { paddingHorizontal: 0, paddingVertical: 0, borderBottomWidth: 0 } as const;
