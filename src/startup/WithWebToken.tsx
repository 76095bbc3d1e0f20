/*
 * Gets a web token and hands it to the page given as children. It starts with a spinner and looks
 * for a stored password: with one it asks for a token at once, without one it shows a form. A
 * failed request leads to a retry message, a refused entry back to the form with an error. Once
 * there is a token, it takes precedence over every state.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { v3api_postAuth } from '@/server/rest/v3api_post';
import { keepOwnPassword, ownPassword } from '@/storage/access/loginPasswords';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { Button } from '@/widgets/Button';
import { EmptyState } from '@/widgets/EmptyState';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * "failed" is for a request with the stored password, "refused" for one with a password just
 * entered.
 */
const own = {
  en: {
    confirm: 'Enter your password once more to open this page.',
    open: 'Open',
    failed: "This page can't be opened. Check the connection, then try again.",
    refused: 'The page could not be opened. Check your password and your connection, then try again.',
  },
  zh: {
    confirm: '请再次输入密码以打开此页面。',
    open: '打开',
    failed: '无法打开此页面。请检查网络连接，然后重试。',
    refused: '无法打开此页面。请检查您的密码和网络连接，然后重试。',
  },
} as const;

/**
 * An answer that isn't an object carries no token. Both callers take undefined as a failure.
 */
const newToken = async (): Promise<string | undefined> => {
  const answer = await v3api_postAuth();
  return typeof answer === 'object' ? answer.token : undefined;
};

interface WithWebTokenProps {
  /** Renders the page for the token, which is valid only once. */
  children: (token: string) => ReactNode;
  /** Explains why the password is needed. */
  purpose?: string;
}

/**
 * Gets a token for the server's web pages. Browsers don't keep the password after a reload, so the user may
 * have to enter it again.
 */
export const WithWebToken = ({ children, purpose }: WithWebTokenProps) => {
  const texts = useTexts();
  const ownTexts = inCurrentLanguage(own);
  const [token, setToken] = useState<string>();
  // Success has no state of its own: 'asking' simply stays set, and the token is checked first
  // when rendering.
  const [state, setState] = useState<'asking' | 'failed' | 'password' | 'refused'>('asking');
  const [password, setPassword] = useState('');

  // Also the action of the retry button, so it returns to the spinner first. The empty dependency
  // list keeps the function the same, and the effect below therefore runs only on mounting.
  const open = useCallback(async () => {
    setState('asking');
    // Passwords are looked up by company and salesperson, so another user's password doesn't
    // count.
    if (!(await ownPassword(activeCompany(), activeSalesperson()))) {
      setState('password');
      return;
    }
    const given = await newToken();
    setToken(given);
    if (!given) setState('failed');
  }, []);
  useEffect(() => {
    open();
  }, [open]);

  const enter = async () => {
    // Read once before waiting, so that a failure clears the same entry that was written, even if
    // the user changes meanwhile.
    const [company, person] = [activeCompany(), activeSalesperson()];
    // newToken takes no password, so the entered one has to be stored before the request.
    await keepOwnPassword(company, person, password);
    const given = await newToken();
    // Don't use a wrong password the next time.
    if (!given) await keepOwnPassword(company, person, '');
    setToken(given);
    // The form stays in place with the typed text, and the error appears at the field.
    if (!given) setState('refused');
  };

  // Must come before the checks of state, which is still 'asking' or 'password' after a success.
  if (token) return children(token);
  if (state === 'asking') {
    return (
      <View style={styles.middle}>
        <ActivityIndicator size="large" color={shade.accent} />
      </View>
    );
  }
  if (state === 'failed') {
    return (
      <View style={styles.middle}>
        <EmptyState icon="cloud-off" text={ownTexts.failed} action={{ text: texts.retry, onPress: open }} />
      </View>
    );
  }
  // Reached in the states 'password' and 'refused'.
  return (
    <View style={styles.form}>
      <PlainText style={styles.text}>{purpose ?? ownTexts.confirm}</PlainText>
      <TextField
        label={texts.password}
        secureTextEntry
        autoFocus
        autoCapitalize="none"
        autoComplete="current-password"
        value={password}
        error={state === 'refused' ? ownTexts.refused : undefined}
        onChangeText={setPassword}
        onSubmitEditing={enter}
      />
      <Button text={ownTexts.open} disabled={password === ''} onPress={enter} />
    </View>
  );
};

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center' },
  form: { gap: space.m, padding: space.l },
  text: { ...type.body, color: shade.ink },
});
