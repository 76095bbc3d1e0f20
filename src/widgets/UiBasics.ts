import * as colours from '@/foundation/constants/colours';

const { documentColours: _documents, color_family: _texts, ...shared } = colours;

/** The shared colours, with a lighter border. */
export const colors = { ...shared, COLOR_BORDER: '#b0bec5' } as const;
