import { corner, raised, shade, space } from '@/widgets/theme';

/** Behind each member of a package or group. */
export const memberCard = {
  gap: space.s,
  marginHorizontal: space.s,
  marginTop: space.s,
  padding: space.m,
  borderRadius: corner.m,
  backgroundColor: shade.paper,
  ...raised,
} as const;

/** For the `ProductRow` on it. */
export const memberProduct = { paddingHorizontal: 0, paddingVertical: 0, borderBottomWidth: 0 } as const;
