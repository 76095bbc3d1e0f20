/*
 * Gives the user a way on after a rendering error: the error's message, a button that calls the
 * `onRetry` of the caller, and a button that opens a problem report. The page doesn't recover
 * anything itself, so whoever shows it must pass an `onRetry` that renders the failed part again.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { messageOf } from '@/platform/messageOf';
import { ProblemReport } from '@/settings/ProblemReport';
import { Button } from '@/widgets/Button';
import { errorTexts } from '@/widgets/errorTexts';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface BrokenPageProps {
  /**
   * JavaScript can throw any value, not just an `Error`, so `messageOf` turns it into text.
   */
  error: unknown;
  onRetry: () => void;
}

/** Replaces a screen that threw while rendering. */
export const BrokenPage = ({ error, onRetry }: BrokenPageProps) => {
  const { retry } = useTexts();
  const texts = errorTexts();
  // The report stays closed until the user asks for it, and closing it leads back to this page
  // with the error still shown.
  const [showsReport, setShowsReport] = useState(false);
  return (
    <ScrollView role="alert" style={styles.page} contentContainerStyle={styles.content}>
      <Icon name="error-outline" size={56} color={shade.quiet} />
      <PlainText role="heading" style={styles.title}>
        {texts.page}
      </PlainText>
      <PlainText style={styles.text}>{texts.kept}</PlainText>
      <PlainText selectable style={styles.reason}>
        {messageOf(error)}
      </PlainText>
      <Button text={retry} onPress={onRetry} />
      <Button kind="secondary" text={texts.report} onPress={() => setShowsReport(true)} />
      <ProblemReport open={showsReport} onClose={() => setShowsReport(false)} />
    </ScrollView>
  );
};

/**
 * `flexGrow` on the content centres a short message in the page, yet lets a long one grow beyond
 * it and scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.m,
    padding: space.xl,
  },
  title: { ...type.title, textAlign: 'center', color: shade.ink },
  text: { ...type.body, textAlign: 'center', color: shade.ink },
  reason: { ...type.small, textAlign: 'center', color: shade.quiet },
});
