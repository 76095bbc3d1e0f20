/*
 * Shows a back office page with a spinner, a failure notice and a progress bar laid around it. The
 * frame's start, progress, end and error callbacks feed one state, from which the covers and the
 * bar's colour follow. The parent's ref and the retry button both reach the frame through the same
 * inner ref. While the address is undefined no frame is mounted, so the state stays at 'opening'
 * and the spinner remains.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLOR_POWERBLUE, COLOR_RED } from '@/foundation/constants/colours';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { EmptyState } from '../EmptyState';
import { LoadProgressBar } from '../LoadProgressBar';
import { shade } from '../theme';
import { useTexts } from '../useTexts';
import { type PageControls, PageFrame, type PageFrameProps, type WatchedPage } from './PageFrame';

const own = {
  en: { not_loaded: "This page can't be loaded. Check the connection, then try again." },
  zh: { not_loaded: '无法加载此页面。请检查网络连接，然后重试。' },
} as const;

/**
 * Milliseconds for which the bar remains after a successful load.
 */
const BAR_STAYS = 500;

interface OfficePageProps extends WatchedPage {
  /** Used to reload the page or go back. */
  ref?: PageFrameProps['ref'];
  /** Undefined until it is known. */
  address: string | undefined;
}

/**
 * Shows a page of the back office. The page can pass data to the app:
 *
 * <OfficePage address={list} watchedPage="details.php" elements={['orderData']} onData={…} />
 *
 * `usePageData` keeps this data while the page is shown.
 */
export const OfficePage = ({ ref, address, ...watched }: OfficePageProps) => {
  const texts = useTexts();
  const frame = useRef<PageControls>(null);
  const [percent, setPercent] = useState(0);
  // 'opening' lasts until the first load ends or fails. An end that follows an error keeps
  // 'failed', because a web view also reports the end of a load that went wrong.
  const [state, setState] = useState<'opening' | 'loading' | 'loaded' | 'failed'>('opening');
  const [isBarShown, setBarShown] = useState(false);
  const hasFailed = state === 'failed';

  // The frame is looked up at the time of the call; before it is mounted, both calls do nothing.
  useImperativeHandle(ref, () => ({
    reload: () => frame.current?.reload(),
    goBack: () => frame.current?.goBack(),
  }));
  useEffect(() => {
    // After a failure the bar stays, full and red. If a new load starts within the delay, the
    // state changes and the cleanup cancels the timer, which would otherwise hide the bar of that
    // load.
    if (state !== 'loaded') return;
    const timer = setTimeout(() => setBarShown(false), BAR_STAYS);
    return () => clearTimeout(timer);
  }, [state]);

  return (
    <View style={styles.page}>
      {address !== undefined && (
        <PageFrame
          {...watched}
          ref={frame}
          address={address}
          onStart={() => {
            setBarShown(true);
            // A first load keeps its spinner. A retry goes from 'failed' to 'loading', which
            // removes the notice and lets the next end count as 'loaded'.
            setState((before) => (before === 'opening' ? before : 'loading'));
          }}
          onProgress={setPercent}
          onEnd={() => setState((before) => (before === 'failed' ? before : 'loaded'))}
          onError={() => setState('failed')}
        />
      )}
      {hasFailed && (
        <View style={styles.cover}>
          <EmptyState
            icon="cloud-off"
            text={inCurrentLanguage(own).not_loaded}
            action={{ text: texts.retry, onPress: () => frame.current?.reload() }}
          />
        </View>
      )}
      {state === 'opening' && (
        <View style={styles.cover}>
          <ActivityIndicator size="large" color={shade.accent} />
        </View>
      )}
      {isBarShown && (
        <LoadProgressBar
          height={3}
          percent={hasFailed ? 1 : percent}
          color={hasFailed ? COLOR_RED : COLOR_POWERBLUE}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.paper,
  },
});
