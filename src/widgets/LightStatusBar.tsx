import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'react-native';

/** The phone's own signs in white, for as long as the dark screen that has it is in front. */
export const LightStatusBar = () => useIsFocused() && <StatusBar barStyle="light-content" />;
