import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openCompanyFile } from '@/storage/files/activeStore';
import { DialogHost } from '@/widgets/dialogs/DialogHost';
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
    openCompanyFile('default.realm').catch((error) => console.warn('start', error));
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
