import type { ImageSourcePropType } from 'react-native';

/** The pictures that come with the app. */
export const pictures: Readonly<Record<'nodata' | 'search' | 'empty' | 'paid', ImageSourcePropType>> = {
  nodata: require('../../../assets/nodata.png'),
  search: require('../../../assets/search.png'),
  /** An empty cart. */
  empty: require('../../../assets/empty.png'),
  paid: require('../../../assets/paid.png'),
};
