import { device } from '@/platform/device';
import { askUser } from '@/platform/dialogs';

const KINDS = ['danger', 'warning', 'success', 'info'] as const;

export type MessageKind = (typeof KINDS)[number];

/** Short messages with a kind; other kinds than the four look plain. */
export const MessageBox = {
  danger: 'danger',
  warning: 'warning',
  success: 'success',
  info: 'info',
  /** Resolves once the user has dismissed the message. */
  show: (message: string, kind: MessageKind | ''): Promise<void> =>
    askUser({
      look: KINDS.find((known) => known === kind) ?? 'plain',
      title: '',
      message,
      closesOutside: true,
      buttons: [{ text: 'OK', role: 'cancel', answer: undefined }],
    }),
  theme: (): 'dark' | 'light' => (device.os === 'ios' ? device.theme() : 'light'),
} as const;
