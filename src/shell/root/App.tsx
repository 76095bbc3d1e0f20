/*
 * Nests the providers around the app and starts the stored settings. The navigation sits inside
 * StorageGate, while the hosts for widgets, notifications and dialogs are siblings of the gate, so
 * they are mounted whatever the gate renders.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
import { WidgetHost } from '@/widgets/host/WidgetHost';
import { AppContainer } from '../navigation/AppContainer';
import { StartupSettings } from '../startup/StartupSettings';
import { NotificationHost } from './NotificationView';
import { StorageGate } from './StorageGate';

export const App = () => (
  <GestureHandlerRootView style={styles.app}>
    <SafeAreaProvider>
      <StorageGate>
        <Started />
      </StorageGate>
      <WidgetHost />
      <NotificationHost />
      <DialogHost />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

const Started = () => {
  // Runs once per mount, after the first render. Nothing waits for the promise, so AppContainer is
  // rendered before the settings are applied.
  useEffect(() => {
    StartupSettings.run();
  }, []);
  return <AppContainer onScreenChange={() => {}} />;
};

const styles = StyleSheet.create({ app: { flex: 1 } });
