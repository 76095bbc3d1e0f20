import { StyleSheet, View } from 'react-native';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { useHeader } from '@/shell/navigation/useHeader';
import { ListRow } from '@/widgets/ListRow';
import { useTexts } from '@/widgets/useTexts';
import { changeLanguage } from './changeLanguage';

/** The staff's settings. */
export const SyncPage = () => {
  useHeader({ title: useTexts().setting });
  return (
    <View style={styles.page}>
      <ListRow
        title="Language | 语言"
        subtitle="English | Chinese |  (中文 | 英语)"
        start="language"
        onPress={changeLanguage}
      />
      <NotBuilt text="frame_rest_not_built" />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
