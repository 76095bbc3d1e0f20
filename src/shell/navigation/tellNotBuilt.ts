import { currentLanguage } from '@/foundation/state/currentLanguage';
import { MessageBox } from '@/foundation/state/MessageBox';
import { frameText } from '@/shell/navigation/frameTexts';

/** Stands in for what a button is to do. */
export const tellNotBuilt = (): Promise<void> =>
  MessageBox.show(frameText(currentLanguage.language(), 'frame_not_built'), 'info');
