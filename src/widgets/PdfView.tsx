/*
 * Turns a link into a local file and shows it in the native viewer. A remote link is first
 * downloaded to a temporary copy, which belongs to this component, while a local path is used in
 * place and is not deleted here. The loading state then picks the view: an error, a spinner, an
 * offer to share a file that may be locked, or the pages.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import PdfRendererView from 'react-native-pdf-renderer';
import { randomId } from '@/foundation/helper/ids';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { deleteFile, documentsFolder, downloadFile, fileAddress, fileAt } from '@/platform/files';
import { shareFile } from '@/platform/share';
import { EmptyState } from './EmptyState';
import { shade } from './theme';
import { useTexts } from './useTexts';

const own = {
  en: { locked: 'This PDF may need a password. You can open it in another app.' },
  zh: { locked: '此 PDF 可能需要密码，您可以用其他应用打开。' },
} as const;

export interface PdfViewProps {
  /** A URL or a file path. */
  link: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Ignores case, so "HTTPS:" counts as remote too. Any other text is taken as a local path.
 */
const isRemote = (link: string): boolean => /^https?:/i.test(link);

interface LocalPdf {
  readonly path: string;
  readonly isLocked: boolean;
}

/** Android's viewer ends the app if a PDF needs a password. Not every encrypted PDF does. */
const isLocked = async (path: string): Promise<boolean> =>
  Platform.OS === 'android' && (await fileAt(path).text()).includes('/Encrypt');

/** Null if the document can't be loaded. Downloads are deleted on unmount. */
const useLocalPdf = (link: string): LocalPdf | null | undefined => {
  // Undefined means still loading, null means failed.
  const [pdf, setPdf] = useState<LocalPdf | null>();
  useEffect(() => {
    let isShown = true;
    // The random name gives each load its own file, so that one view's cleanup can't delete a copy
    // another view is showing.
    const copy = isRemote(link) ? `${documentsFolder}/shown-${randomId()}.pdf` : '';
    const load = async (): Promise<LocalPdf | null> => {
      if (copy && !(await downloadFile(link, copy))) return null;
      const path = copy || link;
      return { path, isLocked: await isLocked(path) };
    };
    // A changed link goes back to the spinner, since the cleanup has just deleted the previous
    // copy.
    setPdf(undefined);
    load()
      .catch(() => null)
      .then((loaded) => {
        // The download may finish after the cleanup has run, so a late copy has to be deleted
        // here.
        if (isShown) setPdf(loaded);
        else deleteFile(copy);
      });
    return () => {
      isShown = false;
      deleteFile(copy);
    };
  }, [link]);
  return pdf;
};

/** Android's viewer takes the path literally. */
const sourceOf = (path: string): string =>
  Platform.OS === 'android' ? decodeURIComponent(fileAddress(path)) : fileAddress(path);

/** A PDF viewer with scrolling and zoom. */
export const PdfView = ({ link, style }: PdfViewProps) => {
  const texts = useTexts();
  const pdf = useLocalPdf(link);
  // Holds the link that failed and not a flag, so a new link gets a fresh try without any reset.
  const [broken, setBroken] = useState<string>();
  // Null has to be tested before `!pdf`, which would take it for loading and spin forever.
  if (pdf === null || broken === link) {
    return (
      <View style={[styles.centred, style]}>
        <EmptyState icon="error-outline" text={texts.err_msg} />
      </View>
    );
  }
  if (!pdf) {
    return (
      <View style={[styles.centred, style]}>
        <ActivityIndicator color={shade.accent} />
      </View>
    );
  }
  if (pdf.isLocked) {
    const share = () => shareFile(pdf.path, 'application/pdf', 'PDF');
    return (
      <View style={[styles.centred, style]}>
        <EmptyState
          icon="lock-outline"
          text={inCurrentLanguage(own).locked}
          action={{ text: texts.share_pdf, onPress: share }}
        />
      </View>
    );
  }
  return (
    <PdfRendererView
      source={sourceOf(pdf.path)}
      maxZoom={5}
      onError={() => setBroken(link)}
      style={[styles.pages, style]}
    />
  );
};

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pages: { flex: 1, backgroundColor: shade.ground },
});
