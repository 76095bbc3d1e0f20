/*
 * Draws the full-screen frame of the starter screens: a top bar with a title and one button, and
 * the caller's content below. Going back does nothing, so the button is the way out that this page
 * offers. The caller decides when it is ready and what it does, and can thus use it for both
 * returning from a list and saving.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { SlideInDown } from 'react-native-reanimated';
import { Cover } from '@/widgets/host/Cover';
import { ModalTopBar } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';

interface StarterPageProps {
  /**
   * Also read out as the label of the whole cover, so it should name the current question.
   */
  title: string;
  /** The button in the header. */
  action: { text: string; isReady: boolean; onPress: () => unknown };
  children: ReactNode;
}

/** Covers the app until a choice is made. Not a `Modal`, because iOS can't show two of them at once. */
export const StarterPage = ({ title, action, children }: StarterPageProps) => {
  // The page covers the screen edges too, so it pads its content by the insets itself.
  const { top, bottom } = useInsets();
  return (
    <Cover onBack={() => {}} aria-label={title}>
      <Animated.View entering={SlideInDown} style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <ModalTopBar title={title}>
          <Touch
            disabled={!action.isReady}
            onPress={action.onPress}
            style={[styles.action, !action.isReady && styles.waiting]}
          >
            <PlainText style={styles.actionText}>{action.text.toUpperCase()}</PlainText>
          </Touch>
        </ModalTopBar>
        {children}
      </Animated.View>
    </Cover>
  );
};

/**
 * `waiting` dims the button while it is disabled.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  action: { minWidth: 72, height: TOUCH, alignItems: 'center', justifyContent: 'center', padding: space.s },
  waiting: { opacity: 0.5 },
  actionText: { ...type.body, fontWeight: '700', color: shade.accent },
});
