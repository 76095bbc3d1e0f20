import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { recheckNetwork } from '@/navigation/network';
import { PrinterHost } from '@/output/printer/PrinterHost';
import { device } from '@/platform/device';
import { keepApp } from '@/platform/keepApp';
import { report } from '@/platform/report';
import { claimFiles, loadEngine } from '@/platform/sqlite';
import { onUncaughtError } from '@/platform/uncaughtErrors';
import { isLoggedIn } from '@/startup/identity';
import { StartupSettings } from '@/startup/StartupSettings';
import { startLanguage } from '@/startup/startLanguage';
import { forgetFormerHashes } from '@/storage/access/loginPasswords';
import { Singleton } from '@/storage/files/companyDB';
import { onFileTrouble } from '@/storage/files/fileTrouble';
import { restoreSession } from '@/storage/files/session';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';
import { WidgetHost } from '@/widgets/host/WidgetHost';
import { loadIcons } from '@/widgets/Icon';
import { beginTouch, RenderWatch } from '@/widgets/whenRendered';
import { AppContainer } from './AppContainer';
import { BrokenPage } from './BrokenPage';
import { CustomerShortcut } from './CustomerShortcut';
import { loadAreas } from './loadAreas';
import { NetworkBanner } from './NetworkBanner';
import { NotificationHost } from './NotificationView';
import { StorageGate } from './StorageGate';
import { tellFileTrouble } from './tellFileTrouble';

startLanguage();
onUncaughtError((error) => report(error, 'uncaught'));
if (isLoggedIn()) {
  // Their screens open next. Other users see the login form first, so loading can wait.
  loadAreas();
  // Reads the company's data while the app renders. Phones must first check that it isn't another phone's
  // backup. `StorageGate` reports errors.
  if (device.os === 'web') claimFiles(() => {}).then(restoreSession, () => {});
}

/** Sees each touch first, and leaves it to the others. */
const seeTouch = (): boolean => {
  beginTouch();
  return false;
};

export const App = () => (
  <GestureHandlerRootView onStartShouldSetResponderCapture={seeTouch} style={styles.app}>
    <RenderWatch />
    <SafeAreaProvider>
      <StatusBar barStyle="dark-content" />
      <ErrorBoundary what="the app" fallback={(error, retry) => <BrokenPage error={error} onRetry={retry} />}>
        <StorageGate>
          <Started />
        </StorageGate>
        <WidgetHost />
        <PrinterHost />
        <NotificationHost />
      </ErrorBoundary>
      <DialogHost />
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

const onScreenChange = (): void => {
  recheckNetwork();
  Singleton.createInstance();
};

const Started = () => {
  // Must run before the first screen renders, since that reads the current user.
  useState(restoreSession);
  useEffect(() => {
    const stop = onFileTrouble(tellFileTrouble);
    StartupSettings.run();
    forgetFormerHashes();
    // Cached last, when most files are loaded anyway, so that it doesn't delay the engine.
    Promise.allSettled([loadIcons(), loadEngine(), loadAreas()]).then(keepApp);
    return stop;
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
