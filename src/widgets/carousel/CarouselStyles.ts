/*
 * Holds the carousel's palette and the style sheet for the page around it. `CarouselMetrics` takes
 * its colours from here, so importing that module back would create a cycle.
 */
import { StyleSheet } from 'react-native';

/** Styles for pages with a carousel. */

export const colors = {
  black: '#1a1917',
  gray: '#888888',
  background1: 'white',
  background2: 'white',
} as const;

/**
 * Spread into `title` and `subtitle`. `titleDark` has to follow `title` in a style array to
 * replace this near-white colour.
 */
const heading = {
  textAlign: 'center',
  backgroundColor: 'transparent',
  color: 'rgba(255, 255, 255, 0.9)',
} as const;

export const CarouselStyles = StyleSheet.create({
  safeArea: { flex: 1, backgroundColor: colors.black },
  container: { flex: 1, backgroundColor: colors.background1 },
  gradient: { ...StyleSheet.absoluteFill },
  scrollview: { flex: 1 },
  exampleContainerDark: { backgroundColor: colors.black },
  exampleContainerLight: { backgroundColor: 'white' },
  title: { ...heading, fontSize: 20, fontWeight: 'bold' },
  titleDark: { color: colors.black },
  subtitle: { ...heading, fontSize: 13, fontStyle: 'italic' },
  slider: { marginTop: 10, overflow: 'visible' },
  sliderNoMargin: { marginTop: 0, overflow: 'visible' },
  sliderContentContainer: { paddingVertical: 10 },
  sliderContentContainerNoPadding: { paddingVertical: 0 },
  paginationContainer: { paddingVertical: 8 },
  paginationDot: { width: 8, height: 8, borderRadius: 4, marginHorizontal: 8 },
});
