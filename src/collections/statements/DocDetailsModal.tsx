/*
 * Joins a document and its separately supplied lines into one object when it is mounted, shows
 * that object and passes the same one to `onPdf`. Later changes of `docs` or `docDetails`
 * therefore have no effect on an open pop-up.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import type { DocumentLine } from '@/server/pages/documents';
import { BarButton } from '@/widgets/ModalTopBar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { type DetailedDocument, DocDetails } from './DocDetails';
import { statementText } from './statementTexts';

interface DocDetailsModalProps {
  modalOpen: boolean;
  onClose: () => void;
  /** Only the first one is shown. */
  docs: readonly Partial<AgeingDocument>[];
  docDetails: readonly DocumentLine[];
  onPdf?: (document: DetailedDocument) => void;
  /**
   * Puts a spinner in place of the print button, so it can't be tapped again meanwhile. It takes
   * precedence over `hidePDF`.
   */
  printLoading?: boolean;
  hidePDF?: boolean;
}

/** A pop-up with a document of the back office. Must be mounted anew for each document. */
export const DocDetailsModal = ({
  modalOpen,
  onClose,
  docs,
  docDetails,
  onPdf,
  printLoading = false,
  hidePDF = false,
}: DocDetailsModalProps) => {
  const texts = useTexts();
  // The initial function runs on the first render only. With empty `docs` the spread adds nothing
  // and the document has just its lines.
  const [document] = useState<DetailedDocument>(() => ({ ...docs[0], details: docDetails }));
  const print = !hidePDF && <BarButton text={statementText('print')} onPress={() => onPdf?.(document)} />;
  return (
    <ScreenModal
      open={modalOpen}
      ignoresBack
      title={texts.inv_dtl}
      onClose={onClose}
      actions={
        printLoading ? <ActivityIndicator color={shade.accent} style={styles.busy} /> : print || undefined
      }
    >
      <DocDetails documents={document} />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({ busy: { marginRight: space.m } });
