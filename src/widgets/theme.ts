import { Platform } from 'react-native';
import { COLOR_SEMI_DARK, COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';

/** Distances, on a grid of 8 points. */
export const space = { xs: 4, s: 8, m: 16, l: 24, xl: 32 } as const;

/** The smallest side of anything that a thumb must hit. */
export const TOUCH = 48;

/** Screens of a smaller width have less beside each other. */
export const NARROW = 360;

export const corner = { s: 4, m: 8, l: 16 } as const;

export const type = {
  small: { fontSize: 13, lineHeight: 18 },
  body: { fontSize: 16, lineHeight: 22 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600' },
  heading: { fontSize: 24, lineHeight: 32, fontWeight: '700' },
  /** The texts come in several cases; buttons show one. */
  button: { fontSize: 15, lineHeight: 20, fontWeight: '700', textTransform: 'uppercase' },
} as const;

/** What has no name among the colour constants. Texts stay readable in the sun on `paper` and `ground`. */
export const shade = {
  ink: COLOR_SEMI_DARK,
  quiet: '#59636e',
  /** For what stands in an empty field: nobody takes it for a value. */
  hint: '#8a949e',
  line: '#d9dee3',
  paper: 'white',
  ground: COLOR_SMOKE_WHITE,
  /** What can be tapped, and what is chosen or on. */
  accent: '#0b66d6',
  /** Behind what is chosen. */
  tint: '#e7f0fc',
  danger: '#c9330c',
  warning: '#8f5300',
  good: '#17603a',
  backdrop: 'rgba(0, 0, 0, 0.4)',
} as const;

export const raised = { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)' } as const;

/** iOS keeps its own font. */
export const roboto = Platform.select({ ios: undefined, android: 'Roboto', default: 'Roboto, sans-serif' });

/** For text fields, whose caret tells that they have the focus; browsers would draw a frame. */
export const noOutline = { outlineStyle: 'solid', outlineWidth: 0 } as const;
