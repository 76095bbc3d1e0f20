/*
 * Fetches a report on request and hands it to the PDF opener, showing a spinner in the header
 * meanwhile. A press first asks isPdfWanted, then open runs the request, turns the answers that
 * give no PDF into messages and passes the rest on as HTML. While isBusy is set the spinner takes
 * the button's place, so a second press can't start another request.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { NO } from '@/foundation/constants/values';
import { notify, offerToRetry, tell } from '@/foundation/messages';
import { watchUser } from '@/navigation/watchUser';
import { errorTexts } from '@/widgets/errorTexts';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { officeText } from '../officeText';
import { isPdfWanted } from './isPdfWanted';
import { openPdf } from './openPdf';
import { pdfText } from './pdfTexts';
import { showLatePdf } from './showLatePdf';

interface ReportButtonProps {
  disabled?: boolean;
  title: string;
  /** Returns the report as HTML in Base64: "" when there is none, null when the request failed. */
  ask: () => Promise<string | null>;
  fileName: string;
}

/** A header button that requests a report from the back office and opens it as a PDF. */
export const ReportButton = ({ disabled = false, title, ask, fileName }: ReportButtonProps) => {
  const texts = useTexts();
  const [isBusy, setIsBusy] = useState(false);

  const open = async (): Promise<void> => {
    // Taken before the request, so that userState can tell afterwards what happened to the user
    // while it ran; 'gone' ends the run without a message.
    const userState = watchUser();
    const report = await ask();
    const user = userState();
    if (user === 'gone') return undefined;
    // null has to be tested before the falsy check below, which would otherwise report a failed
    // request as an empty report. A retry runs open again, without asking isPdfWanted a second
    // time.
    if (report === null) return offerToRetry(errorTexts().noAnswer, open);
    if (!report || report === NO) return notify(texts.no_record, { tone: 'info' });
    const html = officeText(report);
    if (!html) return tell(pdfText('unformatted'), 'danger');
    return showLatePdf(title, user, () => openPdf({ html, fileName }));
  };
  const press = async () => {
    if (!(await isPdfWanted())) return;
    setIsBusy(true);
    await open();
    setIsBusy(false);
  };

  if (isBusy) {
    return (
      <View aria-busy style={styles.busy}>
        <ActivityIndicator size="small" color={shade.quiet} />
      </View>
    );
  }
  return <HeaderIcon name="picture-as-pdf" label={texts.share_pdf} disabled={disabled} onPress={press} />;
};

const styles = StyleSheet.create({
  busy: { width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
});
