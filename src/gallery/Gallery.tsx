/*
 * Turns the groups of samples into one scrolling page. Each key becomes a heading, and its
 * function is drawn once for each width, side by side in a horizontal row. Each width has a
 * `Sample` of its own, so a change made in one copy doesn't show in the others. The two hosts come
 * after the list because later siblings are drawn above earlier ones.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { messageOf } from '@/platform/messageOf';
import { startLanguage } from '@/startup/startLanguage';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';
import { WidgetHost } from '@/widgets/host/WidgetHost';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { buttons } from './samples/buttons';
import { calendars } from './samples/calendars';
import { fields } from './samples/fields';
import { lists } from './samples/lists';
import { media } from './samples/media';
import { printing } from './samples/printing';
import { windows } from './samples/windows';

/** Examples of shared controls by name, in their different states. */
export type Samples = Readonly<Record<string, (place: { width: number }) => ReactNode>>;

/**
 * The page follows this order. The names also serve as React keys in one flat list, so a name must
 * not occur in two groups.
 */
const GROUPS: readonly Samples[] = [buttons, fields, lists, calendars, windows, media, printing];

/** A small phone, a common phone, and a tablet in portrait. */
const WIDTHS = [320, 412, 600];

// Runs once when the module loads, but after its imports. A sample must therefore read the
// language inside its function; at the top of its own module it would read it before this call.
startLanguage();

/**
 * `draw` is called as a plain function, not as a component, so state belongs in a component such
 * as `Stateful`. It gets the width that remains inside the padding on both sides.
 */
const Sample = ({ draw, width }: { draw: Samples[string]; width: number }) => (
  <View style={[styles.page, { width }]}>
    <ErrorBoundary
      what="a sample"
      fallback={(error) => <PlainText style={styles.error}>{messageOf(error)}</PlainText>}
    >
      {draw({ width: width - 2 * space.m })}
    </ErrorBoundary>
  </View>
);

/** Shows all shared controls at several widths, to check the effect of a change. */
export const Gallery = () => (
  <GestureHandlerRootView style={styles.gallery}>
    <SafeAreaProvider>
      <ScrollView contentContainerStyle={styles.content}>
        {GROUPS.flatMap(Object.entries).map(([name, draw]: [string, Samples[string]]) => (
          <View key={name}>
            <PlainText role="heading" style={styles.name}>
              {name}
            </PlainText>
            <ScrollView horizontal contentContainerStyle={styles.row}>
              {WIDTHS.map((width) => (
                <Sample key={width} draw={draw} width={width} />
              ))}
            </ScrollView>
          </View>
        ))}
      </ScrollView>
      <WidgetHost />
      <DialogHost />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

/**
 * `flex-start` in `row` lets each page keep its own height instead of stretching to the tallest
 * one.
 */
const styles = StyleSheet.create({
  gallery: { flex: 1, backgroundColor: shade.ground },
  content: { gap: space.l, padding: space.m },
  name: { ...type.title, marginBottom: space.s, color: shade.ink },
  row: { gap: space.m, alignItems: 'flex-start' },
  page: { gap: space.m, padding: space.m, backgroundColor: shade.paper },
  error: { ...type.small, color: shade.danger },
});
