/*
 * Lays three separate signals over the app: a round mark that stays while the internet is
 * unreachable, a banner that announces an interruption or a retry, and a message at the bottom
 * sent by other code through `SHOW_BTM_MSG`. The network watch drives the first two, and pressing
 * the mark asks for a new check. The mark and the banner have separate states because the mark
 * lasts as long as the problem does.
 */
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { SlideInDown, SlideInUp, SlideOutDown, SlideOutUp } from 'react-native-reanimated';
import { SHOW_BTM_MSG } from '@/foundation/constants/events';
import { type FrameText, frameText } from '@/navigation/frameTexts';
import { recheckNetwork, watchNetwork } from '@/navigation/network';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';
import { useEvent } from '@/widgets/useEvent';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { useBrief } from './useBrief';

/**
 * Created once, outside the component, so that renders reuse the same animations.
 */
const FROM_TOP = { entering: SlideInUp.springify(), exiting: SlideOutUp.springify() };
const FROM_BOTTOM = { entering: SlideInDown.springify(), exiting: SlideOutDown.springify() };

/** Between the title and the controls below the header. */
const FROM_EDGE = 35;
/**
 * Height of the mark and of the banner, and also the distance between their tops. With a top inset
 * of 20, the mark starts at 55 and the banner at 85, right below it.
 */
const HEIGHT = 30;

/** Shows connection problems and their messages over all screens. */
export const NetworkBanner = ({ children }: PropsWithChildren) => {
  const texts = useTexts();
  const { top, bottom } = useInsets();
  // Changes only when a network state says for certain whether the internet can be reached.
  const [isUnreachable, setIsUnreachable] = useState(false);
  const [banner, setBanner] = useBrief<FrameText>();
  const [message, setMessage] = useBrief<string>();

  // The effect returns the result of `watchNetwork`, which React calls at unmount to end the
  // watch.
  useEffect(
    () =>
      watchNetwork(({ isConnected, isInternetReachable }) => {
        // While connecting, the state is not known yet.
        if (!isConnected && isInternetReachable === null) return;
        // No connection is enough for the banner, and so is a connection without internet access.
        if (!isConnected || isInternetReachable === false) setBanner('frame_interrupted');
        // While reachability is `null`, the mark keeps its last state. For example, connected with
        // `null` after an interruption leaves it visible, and only `true` removes it.
        if (isInternetReachable !== null) setIsUnreachable(!isInternetReachable);
      }),
    [setBanner],
  );
  // The event can carry any value, so it is turned into text before it is shown.
  useEvent(SHOW_BTM_MSG, (text) => setMessage(String(text)));

  // Leaves the mark alone. It goes away when the watch reports that the internet is reachable, not
  // because it was pressed.
  const retry = () => {
    setBanner('frame_retrying');
    recheckNetwork();
  };

  // The children come first, so the signals are drawn on top of them.
  return (
    <View style={styles.app}>
      {children}
      {isUnreachable && (
        <Animated.View {...FROM_TOP} style={[styles.top, styles.mark, { top: top + FROM_EDGE }]}>
          <Touch
            aria-label={frameText(texts, 'frame_interrupted')}
            hitSlop={{ top: 14, left: 9, right: 9 }}
            onPress={retry}
          >
            <Icon family="material-community" name="wifi-alert" size={18} color="white" />
          </Touch>
        </Animated.View>
      )}
      {banner && (
        <Animated.View
          {...FROM_TOP}
          role="alert"
          style={[styles.top, styles.banner, { top: top + FROM_EDGE + HEIGHT }]}
        >
          <PlainText style={styles.text}>{frameText(texts, banner)}</PlainText>
        </Animated.View>
      )}
      {message && (
        <Animated.View {...FROM_BOTTOM} role="alert" style={[styles.message, { paddingBottom: bottom }]}>
          <PlainText numberOfLines={3} style={styles.text}>
            {message}
          </PlainText>
        </Animated.View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  app: { flex: 1 },
  top: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.danger,
  },
  mark: { width: HEIGHT, height: HEIGHT, borderRadius: HEIGHT / 2 },
  banner: { width: 250, height: HEIGHT, borderRadius: HEIGHT / 2 },
  message: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    minHeight: 25,
    paddingHorizontal: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.danger,
  },
  text: { color: 'white', fontSize: 12, lineHeight: 18, fontWeight: '700', textAlign: 'center' },
});
