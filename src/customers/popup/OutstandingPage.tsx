/*
 * Lists what one customer is still owed over the last two months and fetches a printable report of
 * the same period on request. The list is read from local storage, while the report comes from the
 * server and opens in a viewer above the page. Both use the one `period` that is fixed when the
 * page opens.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { notify, offerToRetry } from '@/foundation/messages';
import { officeText } from '@/output/officeText';
import { PDFViewerModal } from '@/output/pdf/PDFViewerModal';
import { generateOutstandingSOPdf } from '@/server/pages/documents';
import { outstandingByCustomer } from '@/storage/readers/outstanding';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { errorTexts } from '@/widgets/errorTexts';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { OutstandingSOList } from '../outstanding/OutstandingSOList';
import { lastTwoMonths } from '../outstanding/wholeDays';
import { popupText } from './popupTexts';

/** A customer's undelivered items, and the back office's report of them. */
export const OutstandingPage = ({ custCode }: { custCode: string }) => {
  const texts = useTexts();
  // The function itself is passed, so React calls it only for the first render. The period then
  // stays the same object, as it must to be a steady dependency of `useStored`.
  const [period] = useState(lastTwoMonths);
  // An empty string also means that the viewer is closed.
  const [html, setHtml] = useState('');
  const groups = useStored((db) => outstandingByCustomer(db, period, custCode), [period, custCode]);

  // There are three outcomes: a page opens the viewer, a reply without a page reports that there
  // are no records, and `null` offers to run this function again.
  const showReport = async () => {
    const [from, to] = [getFormattedDate(period.start), getFormattedDate(period.end)];
    const report = await generateOutstandingSOPdf(custCode, from, to);
    const page = officeText(report);
    if (page) setHtml(page);
    else if (report !== null) notify(texts.no_record, { tone: 'info' });
    else await offerToRetry(errorTexts().noAnswer, showReport);
  };
  return (
    <View style={styles.page}>
      <Button kind="secondary" text={popupText('report')} onPress={showReport} style={styles.report} />
      <OutstandingSOList data={groups} hideName topPadding={0} />
      <PDFViewerModal open={html !== ''} html={html} onDismiss={() => setHtml('')} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  report: { alignSelf: 'flex-end', margin: space.s },
});
