import type { ReactNode } from 'react';
import { Modal, Platform } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

interface CoverProps {
  children: ReactNode;
  /** Called for the back button of Android and the escape key of a browser. */
  onBack: () => void;
  'aria-label'?: string;
  'aria-labelledby'?: string;
  'aria-describedby'?: string;
}

/** Covers the whole screen. On iOS a second `Modal` wouldn't appear while a screen has one open. */
export const Cover = ({ children, onBack, ...others }: CoverProps) =>
  Platform.OS === 'ios' ? (
    <FullWindowOverlay>{children}</FullWindowOverlay>
  ) : (
    <Modal {...others} transparent statusBarTranslucent onRequestClose={onBack}>
      {children}
    </Modal>
  );
