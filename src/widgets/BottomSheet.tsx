/*
 * Shows content in a modal panel that slides up over a dimmed backdrop. The caller owns `open`:
 * the backdrop, the top bar and the system's close request only call `onClose`, and the sheet
 * stays until `open` changes. `staysOpen` silences the backdrop alone.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, KeyboardAvoidingView, Modal, Platform, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Backdrop } from './Backdrop';
import { CARD } from './column';
import { ModalTopBar } from './ModalTopBar';
import { NoticePlace } from './notice/NoticePlace';
import { corner, shade } from './theme';
import { useInsets } from './useInsets';

interface BottomSheetProps {
  open: boolean;
  /** Also called by a tap outside. */
  onClose: () => void;
  /**
   * Without a title there is no top bar.
   */
  title?: string;
  /** Ignores taps outside, which would interrupt unfinished work. */
  staysOpen?: boolean;
  /**
   * Placed in the top bar, so they appear only together with a `title`.
   */
  actions?: ReactNode;
  children?: ReactNode;
}

const Panel = ({ children }: { children: ReactNode }) => {
  // How far the panel is lowered: 1 at the start, 0 in its final place. The ref keeps the same
  // value across renders, so a render doesn't restart the slide.
  const below = useRef(new Animated.Value(1)).current;
  useEffect(() => {
    // The web has no native animation driver, so JavaScript moves the panel there.
    Animated.timing(below, { toValue: 0, duration: 220, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [below]);
  // Halfway, at 0.5, the panel is 200 below its place.
  const translateY = below.interpolate({ inputRange: [0, 1], outputRange: [0, 400] });
  const { bottom } = useInsets();
  return (
    <Animated.View style={[styles.panel, { paddingBottom: bottom, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
};

/** A panel at the bottom of the screen, as high as its content. */
export const BottomSheet = ({
  open,
  onClose,
  title,
  staysOpen = false,
  actions,
  children,
}: BottomSheetProps) => (
  <Modal
    visible={open}
    aria-label={title}
    transparent
    animationType="fade"
    statusBarTranslucent
    onRequestClose={onClose}
  >
    <GestureHandlerRootView style={styles.fill}>
      <NoticePlace>
        <KeyboardAvoidingView behavior="padding" style={styles.screen}>
          <Backdrop onPress={staysOpen ? undefined : onClose} />
          <Panel>
            {title !== undefined && (
              <ModalTopBar title={title} onClose={onClose}>
                {actions}
              </ModalTopBar>
            )}
            <View style={styles.content}>{children}</View>
          </Panel>
        </KeyboardAvoidingView>
      </NoticePlace>
    </GestureHandlerRootView>
  </Modal>
);

/**
 * The panel is as high as its content up to 85% of the screen; beyond that, `flexShrink` makes the
 * content give way.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  screen: { flex: 1, justifyContent: 'flex-end' },
  panel: {
    maxHeight: '85%',
    width: '100%',
    maxWidth: CARD,
    alignSelf: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: shade.paper,
  },
  content: { flexShrink: 1 },
});
