/*
 * Shows a project's details in a dialog over the current screen. The fields come from the row in
 * the local store, while a request for the same code runs beside it; this component uses that
 * request only to know whether an answer is still awaited. The dialog closes through its button or
 * the system's back action, both of which call `onDismiss`.
 */
import { ActivityIndicator, Modal, ScrollView, StyleSheet, View } from 'react-native';
import { v3api_getProjectByCode } from '@/server/rest/v3api_getStored';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { EmptyState } from '@/widgets/EmptyState';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { projectFields } from './projects';

interface ProjectInfoProps {
  projectCode: string;
  onDismiss: () => void;
}

export const ProjectInfo = ({ projectCode, onDismiss }: ProjectInfoProps) => {
  const texts = useTexts();
  // A row that is already stored is shown straight away, without waiting for the server.
  const project = useStored((db) => db.get('project_info', projectCode));
  const { isAsking } = useAnswer(projectCode, () => v3api_getProjectByCode(projectCode));
  // The stored row takes precedence over the state of the request. Without a row there is a
  // spinner while the request runs, and the text for no record once it has ended, so exactly one
  // of the three is drawn.
  return (
    <Modal
      visible
      aria-label={texts.project_info}
      transparent
      animationType="fade"
      statusBarTranslucent
      onRequestClose={onDismiss}
    >
      <View style={styles.backdrop}>
        <View style={styles.page}>
          <ScrollView contentContainerStyle={styles.content}>
            {project &&
              projectFields(project).map(({ label, value }) => (
                <View key={label}>
                  <PlainText style={styles.label}>{label}</PlainText>
                  <FText style={styles.value}>{value}</FText>
                </View>
              ))}
            {!project && isAsking && <ActivityIndicator size="large" color={shade.accent} />}
            {!project && !isAsking && <EmptyState text={texts.no_record} />}
          </ScrollView>
          <Button kind="secondary" text={texts.close.toUpperCase()} onPress={onDismiss} />
        </View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: shade.backdrop },
  page: {
    width: '90%',
    height: '70%',
    padding: space.s,
    borderRadius: corner.l,
    backgroundColor: shade.paper,
  },
  content: { gap: space.m, padding: space.s },
  label: { ...type.small, color: shade.quiet },
  value: { ...type.body, color: shade.ink },
});
