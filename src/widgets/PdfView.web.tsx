import { createElement, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { readBlob } from '@/platform/files.web';
import { EmptyState } from './EmptyState';
import { isForeign } from './isForeign';
import type { PdfViewProps } from './PdfView';
import { shade } from './theme';
import { useTexts } from './useTexts';

const own = {
  en: { open: 'Open PDF', opens_apart: 'Your PDF is ready.' },
  zh: { open: '打开 PDF', opens_apart: 'PDF 已准备好。' },
} as const;

/**
 * Returns a blob URL that always has the PDF type: browsers don't show PDFs in a sandbox, and an HTML file
 * would run with access to the app. Null if the file can't be read, undefined while loading.
 */
const usePdfAddress = (link: string): string | null | undefined => {
  const [address, setAddress] = useState<string | null>();
  useEffect(() => {
    let made: string | undefined;
    let isShown = true;
    setAddress(undefined);
    readBlob(link).then((content) => {
      if (!isShown) return;
      if (content) made = URL.createObjectURL(new Blob([content], { type: 'application/pdf' }));
      // Another server may forbid reading the file, but its content has no access to the app.
      setAddress(made ?? (isForeign(link) ? link : null));
    });
    return () => {
      isShown = false;
      if (made) URL.revokeObjectURL(made);
    };
  }, [link]);
  return address;
};

/** Only Apple's phones and tablets have both. Some tablets pretend to be computers. */
const isPhoneOfApple = (): boolean =>
  navigator.vendor === 'Apple Computer, Inc.' && navigator.maxTouchPoints > 1;

/** iPhones report a viewer, but show only the first page in a frame. */
const showsPdfInPage = (): boolean => navigator.pdfViewerEnabled && !isPhoneOfApple();

/** Shows a PDF in the browser's own viewer, without the toolbar. Most phones open it in a new window. */
export const PdfView = ({ link, style }: PdfViewProps) => {
  const texts = useTexts();
  const address = usePdfAddress(link);
  if (address && showsPdfInPage()) {
    return (
      <View style={[styles.fill, style]}>
        {createElement('iframe', {
          title: 'PDF',
          src: `${address}#toolbar=0`,
          style: { border: 0, flex: 1 },
        })}
      </View>
    );
  }
  const { open, opens_apart } = inCurrentLanguage(own);
  return (
    <View style={[styles.fill, styles.centred, style]}>
      {address === undefined && <ActivityIndicator color={shade.accent} />}
      {address === null && <EmptyState icon="error-outline" text={texts.err_msg} />}
      {address && (
        <EmptyState
          icon="picture-as-pdf"
          text={opens_apart}
          action={{ text: open, onPress: () => window.open(address, '_blank') }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
