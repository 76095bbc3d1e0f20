import { useWindowDimensions } from 'react-native';

const LOWEST_UPRIGHT = 500;

/** Whether there is little vertical space, as on a phone in landscape. */
export const useIsLow = (): boolean => useWindowDimensions().height < LOWEST_UPRIGHT;
