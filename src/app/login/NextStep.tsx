/*
 * Turns the login phase into the controls below the form. Progress and an incomplete download have
 * views of their own, and the remaining phases share the login button. The presses go to the steps
 * in login, which report back by changing the phase.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { createLogin, Phase } from './createLogin';
import { DownloadBar } from './DownloadBar';
import { loginTexts } from './loginTexts';

interface NextStepProps {
  phase: Phase;
  login: ReturnType<typeof createLogin>;
  canLogIn: boolean;
  logIn: () => void;
}

/** The part below the form: the login button, then the progress or result of the login. */
export const NextStep = ({ phase, login, canLogIn, logIn }: NextStepProps) => {
  const texts = useTexts();
  const own = loginTexts();
  // A busy phase without progress skips this view and shows the login button as busy, for example
  // while the password is being checked.
  if (phase.at === 'busy' && phase.progress) {
    return (
      <View style={styles.group}>
        <DownloadBar {...phase.progress} />
        <Button kind="secondary" text={own.stop} onPress={login.stopDownload} />
      </View>
    );
  }
  // Retry is wrapped in a function so that the press event isn't taken for download options.
  // Without an argument, download reuses the last choice, or prepares anew if there is none.
  // Failed names such as A and B are joined as "A, B"; an empty list leaves the sentence out.
  if (phase.at === 'incomplete') {
    return (
      <View style={styles.group}>
        <PlainText role="alert" style={styles.title}>
          {own.incomplete}
        </PlainText>
        {phase.failed.length > 0 && (
          <PlainText style={styles.text}>{own.missing.replace('@names', phase.failed.join(', '))}</PlainText>
        )}
        <PlainText style={styles.text}>{own.incompleteReason}</PlainText>
        <Button text={texts.retry} icon="refresh" onPress={() => login.download()} />
        {phase.hasCustomers ? (
          <Button kind="secondary" text={own.goOn} onPress={login.enter} />
        ) : (
          <Button kind="secondary" text={own.somebodyElse} onPress={login.giveUp} />
        )}
      </View>
    );
  }
  // In the options phase the button stays busy behind the modal. A locked user can either unlock
  // or log in again with a password.
  return (
    <View style={styles.group}>
      <Button text={texts.login} disabled={!canLogIn} busy={phase.at !== 'form'} onPress={logIn} />
      {phase.at === 'form' && phase.isLocked && (
        <Button kind="secondary" icon="fingerprint" text={own.unlock} onPress={login.enter} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  // As high as the progress bar with its caption, so that the layout doesn't jump.
  group: { gap: space.s, minHeight: TOUCH + space.s + type.small.lineHeight },
  title: { ...type.title, color: shade.danger },
  text: { ...type.body, color: shade.ink },
});
