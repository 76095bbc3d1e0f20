import { useWindowDimensions } from 'react-native';

const LOWEST_UPRIGHT = 500;

/** Whether height is scarce: a phone lies on its side. */
export const useIsLow = (): boolean => useWindowDimensions().height < LOWEST_UPRIGHT;
