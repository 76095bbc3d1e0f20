/*
 * Shows either a PDF made from `html` or an existing file in a modal. With `html`, opening the
 * modal starts the making; without it, `pdfPath` is shown as it is.
 */
import { useEffect } from 'react';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { PdfPages } from './PdfPages';
import { ShareButton } from './ShareButton';
import { usePdf } from './usePdf';

interface PDFViewerModalProps {
  open: boolean;
  /** Is made into a PDF; takes precedence over `pdfPath`. */
  html?: string;
  pdfPath?: string;
  onDismiss: () => void;
}

/** Shows a PDF over the current screen, with a button to share it. */
export const PDFViewerModal = ({ open, html = '', pdfPath, onDismiss }: PDFViewerModalProps) => {
  const texts = useTexts();
  const made = usePdf();
  // The time in the name keeps files made at different moments apart.
  const make = useLatest(() => made.make(() => ({ html, fileName: `Statement-signed${Date.now()}` })));
  useEffect(() => {
    if (open && html !== '') make();
  }, [open, html, make]);

  const path = html === '' ? pdfPath : made.path;
  // A failure counts just for `html`, so an earlier one can't hide a file given by `pdfPath`.
  const hasFailed = html !== '' && made.hasFailed;
  // Hides the previous result while a new one is being made.
  const shown = made.isMaking || hasFailed ? undefined : path;
  return (
    <ScreenModal open={open} title={texts.preview} onClose={onDismiss} actions={<ShareButton path={shown} />}>
      {open && <PdfPages path={shown} hasFailed={hasFailed} onRetry={make} />}
    </ScreenModal>
  );
};
