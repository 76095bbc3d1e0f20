import { useEffect, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import PdfRendererView from 'react-native-pdf-renderer';
import { randomId } from '@/foundation/helper/ids';
import { deleteFile, documentsFolder, downloadFile } from '@/platform/files';
import { EmptyState } from './EmptyState';
import { shade } from './theme';
import { useTexts } from './useTexts';

export interface PdfViewProps {
  /** A URL or a file path. */
  link: string;
  style?: StyleProp<ViewStyle>;
}

const isRemote = (link: string): boolean => /^https?:/i.test(link);

/** Returns the local path of the document; null if it can't be loaded. Downloads are deleted on unmount. */
const useLocalFile = (link: string): string | null | undefined => {
  const [path, setPath] = useState<string | null>();
  useEffect(() => {
    if (!isRemote(link)) {
      setPath(link);
      return;
    }
    let isShown = true;
    const copy = `${documentsFolder}/shown-${randomId()}.pdf`;
    setPath(undefined);
    downloadFile(link, copy).then((size) => {
      if (isShown) setPath(size ? copy : null);
      else deleteFile(copy);
    });
    return () => {
      isShown = false;
      deleteFile(copy);
    };
  }, [link]);
  return path;
};

/** A PDF viewer with scrolling and zoom. */
export const PdfView = ({ link, style }: PdfViewProps) => {
  const texts = useTexts();
  const path = useLocalFile(link);
  const [broken, setBroken] = useState<string>();
  if (path === null || broken === link) {
    return (
      <View style={[styles.centred, style]}>
        <EmptyState icon="error-outline" text={texts.err_msg} />
      </View>
    );
  }
  if (!path) {
    return (
      <View style={[styles.centred, style]}>
        <ActivityIndicator color={shade.accent} />
      </View>
    );
  }
  return (
    <PdfRendererView
      source={path.startsWith('/') ? `file://${path}` : path}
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
