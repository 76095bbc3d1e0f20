/*
 * Reads the insets from context and falls back to zeros where no provider is mounted.
 */
import { useContext } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';

const NONE: EdgeInsets = { top: 0, bottom: 0, left: 0, right: 0 };

/** The current safe area insets. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? NONE;
