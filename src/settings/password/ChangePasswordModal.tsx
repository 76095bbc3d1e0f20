/*
 * Asks for the old password and twice for the new one, then sends the change to the server. `Form`
 * keeps what is typed, `mayBeSaved` decides when it can be saved, and `change` turns the reply
 * into an `Outcome`. The dialog neither shows the outcome nor closes itself; it hands the outcome
 * to `onSaveDone`. `tellPasswordChange` is there for the screen to call afterwards.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, type TextInput } from 'react-native';
import { notify, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import type { Texts } from '@/foundation/texts/UiTexts';
import { updatePassword } from '@/server/pages/account';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { BarButton } from '@/widgets/ModalTopBar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { TextField } from '@/widgets/TextField';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { differs, mayBeSaved, type Passwords } from './passwordRules';

interface Outcome {
  readonly message: string;
  readonly type: 'success' | 'danger';
}

interface ChangePasswordModalProps {
  open: boolean;
  onClose: () => void;
  /**
   * Used in place of the current texts if given. The messages in `own` don't follow it, as they go
   * by the current language.
   */
  language?: Texts;
  onSaveDone: (outcome: Outcome) => void;
}

const own = {
  en: { failed: 'Something went wrong. Please try again later', differ: 'The two new passwords differ' },
  zh: { failed: '出现问题，请稍后再试', differ: '两次输入的新密码不同' },
} as const;

/**
 * No reply at all and a reply without a `result` both count as failures. The server's own message
 * comes first; with `||`, an empty one is replaced by the standard text as well.
 */
const change = async (passwords: Passwords): Promise<Outcome> => {
  const reply = await updatePassword({ new_password: passwords.new, old_password: passwords.old });
  if (reply?.result) {
    return { message: reply.message || currentLanguage.language().update_success, type: 'success' };
  }
  return { message: reply?.message || inCurrentLanguage(own).failed, type: 'danger' };
};

/**
 * Mounted only while the dialog is open, so the typed passwords are gone once it closes and the
 * next opening starts with empty fields.
 */
const Form = ({ onClose, language, onSaveDone }: Omit<ChangePasswordModalProps, 'open'>) => {
  const current = useTexts();
  const texts = language ?? current;
  const [passwords, setPasswords] = useState<Passwords>({ old: '', new: '', retyped: '' });
  const [isSaving, setIsSaving] = useState(false);
  // Let the keyboard's next key move from the old password to the new one, and from there to the
  // repeated one.
  const second = useRef<TextInput>(null);
  const third = useRef<TextInput>(null);

  // A spinner replaces the button during the request, so a second press can't send the change
  // twice. The button comes back afterwards, because the dialog may still be open after a failure,
  // ready for another try.
  const save = async () => {
    setIsSaving(true);
    onSaveDone(await change(passwords));
    setIsSaving(false);
  };

  // The props that all three fields share. The name is also the key in `passwords`, so typing in
  // one field leaves the other two as they were.
  const field = (name: keyof Passwords) => ({
    secureTextEntry: true,
    autoCapitalize: 'none' as const,
    placeholder: '******',
    value: passwords[name],
    onChangeText: (text: string) => setPasswords({ ...passwords, [name]: text }),
  });

  return (
    <ScreenModal
      open
      ignoresBack
      onClose={onClose}
      title={texts.auth}
      actions={
        isSaving ? (
          <ActivityIndicator size="small" color={shade.quiet} style={styles.busy} />
        ) : (
          <BarButton text={texts.save_lower.toUpperCase()} disabled={!mayBeSaved(passwords)} onPress={save} />
        )
      }
    >
      <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <TextField
          {...field('old')}
          label={texts.old_password}
          autoFocus
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => second.current?.focus()}
        />
        <TextField
          {...field('new')}
          ref={second}
          label={texts.new_password}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => third.current?.focus()}
        />
        <TextField
          {...field('retyped')}
          ref={third}
          label={texts.re_new_password}
          error={differs(passwords) ? inCurrentLanguage(own).differ : undefined}
          returnKeyType="done"
        />
      </ScrollView>
    </ScreenModal>
  );
};

/** Changes the user's password. The screen that opened the dialog reports the result. */
export const ChangePasswordModal = ({ open, ...others }: ChangePasswordModalProps) =>
  open ? <Form {...others} /> : null;

/** Shows the result after the dialog has closed. */
export const tellPasswordChange = async ({ message, type }: Outcome): Promise<void> => {
  // A failure ends here, without a download. After a success, the message is shown first, so that
  // the user doesn't wait for the download to see it.
  if (type === 'danger') return tell(message, type);
  notify(message);
  // The company's logins include the new password.
  await DownloadManager.updateGeneralInfo();
};

const styles = StyleSheet.create({
  busy: { marginRight: space.m },
  form: { padding: space.m, gap: space.m },
});
