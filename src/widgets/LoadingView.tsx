/*
 * Shows one blocking window from anywhere in the app without passing state through components.
 * Calls to `show` and `dismiss` put options or `undefined` into a shared slot, and the mounted
 * host reads that slot and draws the window or nothing. The host must therefore be mounted for a
 * call to have a visible effect.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Cover } from './host/Cover';
import { hostSlot } from './host/hostSlot';
import { PlainText } from './PlainText';
import { corner, raised, shade, space, type } from './theme';

interface LoadingOptions {
  title: string;
  message: string;
  /** Only shown: closing the window would let the user start the same work again. */
  button: string;
}

const slot = hostSlot<LoadingOptions>();

/** A window that blocks the app during long work, from `show` to `dismiss`. */
export const LoadingView = {
  show: (options: LoadingOptions): void => slot.put(options),
  dismiss: (): void => slot.put(undefined),
};

/** Renders `LoadingView`. */
export const LoadingHost = () => {
  const options = slot.useContent();
  // This comes after the hook, because React needs the same hooks in each render.
  if (!options) return null;
  // The back handler is empty and the button text has no press handler, so nothing in here closes
  // the window. Whoever calls `show` must also call `dismiss` when the work fails.
  return (
    <Cover onBack={() => {}} aria-label={options.title}>
      <View style={styles.backdrop}>
        <View role="alert" aria-busy style={styles.card}>
          <PlainText style={styles.title}>{options.title}</PlainText>
          <ActivityIndicator size="large" color={shade.accent} />
          <PlainText style={styles.message}>{options.message.trim()}</PlainText>
          <PlainText style={styles.button}>{options.button}</PlainText>
        </View>
      </View>
    </Cover>
  );
};

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.l,
    backgroundColor: shade.backdrop,
  },
  card: {
    width: '100%',
    maxWidth: 360,
    gap: space.m,
    padding: space.l,
    borderRadius: corner.l,
    alignItems: 'center',
    backgroundColor: shade.paper,
    ...raised,
  },
  title: { ...type.title, color: shade.ink, textAlign: 'center' },
  message: { ...type.body, color: shade.ink, textAlign: 'center' },
  button: { ...type.body, fontWeight: '600', color: shade.quiet, opacity: 0.6 },
});
