import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'react-native';

/** Shows the phone's status bar in white while the current screen is focused. */
export const LightStatusBar = () => useIsFocused() && <StatusBar barStyle="light-content" />;
