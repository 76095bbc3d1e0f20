import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
import { StartupSettings } from '../startup/StartupSettings';
import { StorageGate } from './StorageGate';

export const App = () => (
  <>
    <StorageGate>
      <Start />
    </StorageGate>
    <DialogHost />
  </>
);

const Start = () => {
  useEffect(() => {
    StartupSettings.run();
  }, []);
  return (
    <View style={styles.screen}>
      <Text style={styles.name}>Ventora</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 32, fontWeight: '700' },
});
