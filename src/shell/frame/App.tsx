/*
 * Puts together the root of the app and starts it. `StorageGate` wraps the screens alone; the
 * hosts for widgets, printer setup, notifications and dialogs stand beside it, so they are mounted
 * even while it holds the screens back. The startup work sits in `Started` and therefore waits
 * until the gate renders it.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { PrinterSetupHost } from '@/output/printer/PrinterSetupHost';
import { keepApp } from '@/platform/keepApp';
import { Singleton } from '@/storage/files/heldStore';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
import { WidgetHost } from '@/widgets/host/WidgetHost';
import { loadIcons } from '@/widgets/Icon';
import { AppContainer } from '../navigation/AppContainer';
import { StartupSettings } from '../startup/StartupSettings';
import { startLanguage } from '../startup/startLanguage';
import { CustomerShortcut } from './CustomerShortcut';
import { NetworkBanner } from './NetworkBanner';
import { NotificationHost } from './NotificationView';
import { recheckNetwork } from './network';
import { StorageGate } from './StorageGate';

// Runs while the module loads, ahead of the first render, so that the first texts drawn come after
// it.
startLanguage();

export const App = () => (
  <GestureHandlerRootView style={styles.app}>
    <SafeAreaProvider>
      <StorageGate>
        <Started />
      </StorageGate>
      <WidgetHost />
      <PrinterSetupHost />
      <NotificationHost />
      <DialogHost />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

const onScreenChange = (): void => {
  recheckNetwork();
  Singleton.createInstance();
};

const Started = () => {
  // The empty list makes this run once per mount. `StartupSettings.run` is not awaited, so the
  // icons begin to load without waiting for any asynchronous work in it.
  useEffect(() => {
    StartupSettings.run();
    // Afterwards, since most of the app's files are there by then.
    loadIcons().then(keepApp);
  }, []);
  return (
    <NetworkBanner>
      <AppContainer onScreenChange={onScreenChange}>
        <CustomerShortcut />
      </AppContainer>
    </NetworkBanner>
  );
};

const styles = StyleSheet.create({ app: { flex: 1 } });
