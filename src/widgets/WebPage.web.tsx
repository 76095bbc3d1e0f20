import { createElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebPageProps } from './WebPage';

/** A web page inside a screen. */
export const WebPage = ({ source, onLoad, onProgress, style }: WebPageProps) => (
  <View style={[styles.frame, style]}>
    {createElement('iframe', {
      title: 'page',
      ...('uri' in source ? { src: source.uri } : { srcDoc: source.html }),
      allow: 'fullscreen; encrypted-media; picture-in-picture',
      referrerPolicy: 'strict-origin-when-cross-origin',
      style: { border: 0, flex: 1 },
      onLoad: () => {
        onProgress?.(1);
        onLoad?.();
      },
    })}
  </View>
);

const styles = StyleSheet.create({ frame: { flex: 1 } });
