/*
 * Draws the name and password fields for values that the parent owns: each keystroke goes up
 * through a setter and comes back as a prop. The keyboard leads from the name to the password and
 * from there to onDone.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { TextField } from '@/widgets/TextField';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { loginTexts } from './loginTexts';

interface LoginFormProps {
  username: string;
  password: string;
  setUsername: (text: string) => void;
  setPassword: (text: string) => void;
  /** False while a login is in progress. */
  isOpen: boolean;
  /** Called by the keyboard's submit key. */
  onDone: () => void;
}

export const LoginForm = ({
  username,
  password,
  setUsername,
  setPassword,
  isOpen,
  onDone,
}: LoginFormProps) => {
  const texts = useTexts();
  const own = loginTexts();
  // The password is hidden again whenever the form is mounted anew, for example after the opening
  // view has replaced it.
  const [isShown, setIsShown] = useState(false);
  // Lets the submit key of the name field move on to the password. That field submits without
  // losing focus first, so the keyboard doesn't close in between.
  const passwordField = useRef<TextInput>(null);
  // Credentials must arrive as typed, so the keyboard may neither capitalise nor correct them. The
  // const assertion keeps 'none' a literal type instead of a plain string.
  const common = { editable: isOpen, autoCapitalize: 'none', autoCorrect: false } as const;
  return (
    <View style={[styles.form, !isOpen && styles.closed]}>
      <TextField
        {...common}
        label={texts.username}
        // biome-ignore lint/plugin: a name is the same in each language
        placeholder="John"
        value={username}
        onChangeText={setUsername}
        autoComplete="username"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <TextField
        {...common}
        ref={passwordField}
        label={texts.password}
        placeholder="******"
        value={password}
        onChangeText={setPassword}
        secureTextEntry={!isShown}
        autoComplete="current-password"
        returnKeyType="done"
        onSubmitEditing={onDone}
        end={
          <IconButton
            aria-label={isShown ? own.hidePassword : own.showPassword}
            name={isShown ? 'visibility-off' : 'visibility'}
            size={22}
            width={TOUCH}
            color={shade.quiet}
            onClick={() => setIsShown(!isShown)}
          />
        }
      />
    </View>
  );
};

/**
 * This is just the visual sign. Typing is blocked by the editable flag, and the button that
 * reveals the password still works.
 */
const styles = StyleSheet.create({
  form: { gap: space.m },
  closed: { opacity: 0.6 },
});
