import type { ImageSourcePropType } from 'react-native';

/** The pictures bundled with the app. */
export const pictures: Readonly<Record<'nodata' | 'search' | 'empty' | 'paid', ImageSourcePropType>> = {
  nodata: require('../../../assets/nodata.png'),
  search: require('../../../assets/search.png'),
  /** For an empty cart. */
  empty: require('../../../assets/empty.png'),
  paid: require('../../../assets/paid.png'),
};
