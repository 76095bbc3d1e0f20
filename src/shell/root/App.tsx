import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { claimFiles } from '@/platform/sqlite';
import { openStoreFile } from '@/storage/engine/openStore';
import { tables } from '@/storage/schema/tables';

export const App = () => {
  const [state, setState] = useState('');
  useEffect(() => {
    claimFiles()
      .then((mine) => (mine ? openStoreFile('default.realm', tables, 75) : null))
      .then((store) => setState(store ? `${store.from('updateLog').count()}` : 'open elsewhere'));
  }, []);
  return (
    <View style={styles.screen}>
      <Text style={styles.name}>Ventora</Text>
      <Text>{state}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 32, fontWeight: '700' },
});
