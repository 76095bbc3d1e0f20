import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProblemReport } from '@/shell/frame/ProblemReport';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { useHeader } from '@/shell/navigation/useHeader';
import { brokenTexts } from '@/widgets/brokenTexts';
import { ListRow } from '@/widgets/ListRow';
import { useTexts } from '@/widgets/useTexts';
import { changeLanguage } from './changeLanguage';

/** The staff's settings. */
export const SyncPage = () => {
  useHeader({ title: useTexts().setting });
  const [showsReport, setShowsReport] = useState(false);
  const { report, forSupport } = brokenTexts();
  return (
    <View style={styles.page}>
      <ListRow
        title="Language | 语言"
        subtitle="English | Chinese |  (中文 | 英语)"
        start="language"
        onPress={changeLanguage}
      />
      <ListRow
        title={report}
        subtitle={forSupport}
        start="support-agent"
        onPress={() => setShowsReport(true)}
      />
      <ProblemReport open={showsReport} onClose={() => setShowsReport(false)} />
      <NotBuilt text="frame_rest_not_built" />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
