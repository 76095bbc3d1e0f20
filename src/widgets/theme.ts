import { Platform } from 'react-native';
import { COLOR_SEMI_DARK, COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';

/** Spacing, based on a grid of 8 points. */
export const space = { xs: 4, s: 8, m: 16, l: 24, xl: 32 } as const;

/** The minimum size of touch targets. */
export const TOUCH = 48;

/** Narrower screens show fewer controls side by side. */
export const NARROW = 360;

export const corner = { s: 4, m: 8, l: 16 } as const;

export const type = {
  small: { fontSize: 13, lineHeight: 18 },
  body: { fontSize: 16, lineHeight: 22 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600' },
  heading: { fontSize: 24, lineHeight: 32, fontWeight: '700' },
  /** The source texts vary in case; buttons unify it. */
  button: { fontSize: 15, lineHeight: 20, fontWeight: '700', textTransform: 'uppercase' },
} as const;

/**
 * Colours that the shared constants don't include. Texts are readable in sunlight on `paper` and `ground`.
 */
export const shade = {
  ink: COLOR_SEMI_DARK,
  quiet: '#59636e',
  /** For placeholders: pale enough not to be taken for a value. */
  hint: '#8a949e',
  line: '#d9dee3',
  paper: 'white',
  ground: COLOR_SMOKE_WHITE,
  /** For tappable, selected and active elements. */
  accent: '#0b66d6',
  /** The background of selected elements. */
  tint: '#e7f0fc',
  danger: '#c9330c',
  warning: '#8f5300',
  good: '#17603a',
  backdrop: 'rgba(0, 0, 0, 0.4)',
} as const;

export const raised = { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)' } as const;

/** iOS uses its system font. */
export const roboto = Platform.select({ ios: undefined, android: 'Roboto', default: 'Roboto, sans-serif' });

/** Removes the focus outline of browsers from text fields, where the caret shows the focus. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } as const;
