import * as colours from '@/foundation/constants/colours';

export { isObjEmpty as isEmptyObj } from '@/foundation/helper/values';

/** The time value of a day's midnight here. The date itself is moved to it; a text stays as it is. */
export const precise_date = (value: Date | string): number | string =>
  typeof value === 'string' ? value : value.setHours(0, 0, 0, 0);

const { documentColours: _documents, color_family: _texts, ...shared } = colours;

/** The shared colours, with a lighter border. */
export const colors = { ...shared, COLOR_BORDER: '#b0bec5' } as const;
