import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { IconName } from '@/foundation/iconNames';
import { CARD, useIsDesk } from './column';
import { ModalTopBar } from './ModalTopBar';
import { NoticePlace } from './notice/NoticePlace';
import { corner, shade, space } from './theme';
import { useInsets } from './useInsets';

interface ScreenModalProps {
  open: boolean;
  onClose: () => void;
  title?: string;
  /** "arrow-back" for a page that was opened from another modal. */
  icon?: IconName;
  /** Ignores the phone's back gesture, which would discard or save changes without asking. */
  ignoresBack?: boolean;
  /** Shown to the right of the title. */
  actions?: ReactNode;
  children?: ReactNode;
}

/** A full-screen page with a top bar, which stays above the keyboard. */
export const ScreenModal = ({
  open,
  onClose,
  title,
  icon,
  ignoresBack = false,
  actions,
  children,
}: ScreenModalProps) => {
  const { top, bottom } = useInsets();
  const isDesk = useIsDesk();
  return (
    <Modal
      visible={open}
      aria-label={title}
      transparent={isDesk}
      animationType={isDesk ? 'fade' : 'slide'}
      statusBarTranslucent
      onRequestClose={() => ignoresBack || onClose()}
    >
      <GestureHandlerRootView style={[styles.fill, isDesk && styles.desk]}>
        <KeyboardAvoidingView behavior="padding" style={[styles.page, isDesk && styles.card]}>
          <View style={[styles.fill, { paddingTop: top, paddingBottom: bottom }]}>
            <ModalTopBar title={title} icon={icon} onClose={onClose}>
              {actions}
            </ModalTopBar>
            <NoticePlace>{children}</NoticePlace>
          </View>
        </KeyboardAvoidingView>
      </GestureHandlerRootView>
    </Modal>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, backgroundColor: shade.paper },
  desk: { alignItems: 'center', padding: space.xl, backgroundColor: shade.backdrop },
  card: { width: CARD, borderRadius: corner.l, overflow: 'hidden' },
});
