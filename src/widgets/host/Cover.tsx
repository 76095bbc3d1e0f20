import type { ReactNode } from 'react';
import { Modal, Platform } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

interface CoverProps {
  children: ReactNode;
  /** The back key of Android, the escape key of a browser. */
  onBack: () => void;
  'aria-labelledby'?: string;
  'aria-describedby'?: string;
}

/** Lies over everything. On iOS a second `Modal` beside one that a screen has open would not appear. */
export const Cover = ({ children, onBack, ...others }: CoverProps) =>
  Platform.OS === 'ios' ? (
    <FullWindowOverlay>{children}</FullWindowOverlay>
  ) : (
    <Modal {...others} transparent statusBarTranslucent onRequestClose={onBack}>
      {children}
    </Modal>
  );
