/*
 * Connects the login steps to what is drawn. A single phase value selects the view, and the steps
 * from createLogin change it through the setter they are given. Coming to the front continues or
 * restarts the session, while going behind another screen clears the password and starts the
 * regular check.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { KEY_PERMISSION_GRANTED } from '@/foundation/constants/keys';
import { NO, YES } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { keepSending } from '@/outbox/keepSending';
import { deviceStore } from '@/platform/deviceStore';
import { keepAwake } from '@/platform/keepAwake';
import { watchAppLinks } from '@/platform/links';
import { requestPermission } from '@/platform/permissions';
import { report } from '@/platform/report';
import { isLoggedIn } from '@/startup/identity';
import { activeUsername } from '@/storage/files/companyList';
import { useLatest } from '@/widgets/useLatest';
import { PushManager } from '../push/PushManager';
import { createLogin, leaveDevice, type Phase } from './createLogin';
import { DownloadOptions } from './DownloadOptions';
import { keepInStep } from './keepInStep';
import { LoginForm } from './LoginForm';
import { LoginPage } from './LoginPage';
import { credentialsOf } from './loginLink';
import { NextStep } from './NextStep';

const askForPictures = async (): Promise<void> => {
  const { img_download_perm, img_access, ok } = currentLanguage.language();
  const explanation = { title: img_download_perm, message: img_access, buttonPositive: ok };
  // A request that fails counts as a refusal, so a value is stored either way.
  const isGranted = await requestPermission('storage', explanation).catch(() => false);
  deviceStore.set(KEY_PERMISSION_GRANTED, isGranted ? YES : NO);
};

/**
 * Chosen before the first drawing, so that a user who is still logged in doesn't see the form
 * flash up.
 */
const firstPhase = (): Phase => (isLoggedIn() ? { at: 'opening' } : { at: 'form', isLocked: false });

/**
 * The first screen. It stays mounted below the others, because it also checks regularly whether the user may
 * still work on this device.
 */
export const Login = () => {
  const [phase, show] = useState(firstPhase);
  // Created once, because it remembers the chosen download options between calls. A new one in
  // each render would forget them before a retry.
  const [login] = useState(() => createLogin(show));
  const [username, setUsername] = useState(activeUsername());
  const [password, setPassword] = useState('');
  const isInFront = useIsFocused();

  useEffect(() => {
    askForPictures().catch((error) => report(error, 'asking for the pictures'));
    PushManager.start();
    return keepSending();
  }, []);

  // Runs on mount and whenever the focus changes. React calls the returned cleanup before the next
  // run, so staying awake and checking in the background take turns.
  useEffect(() => {
    if (isInFront) {
      login.open();
      return keepAwake();
    }
    setPassword('');
    return keepInStep(leaveDevice);
  }, [isInFront, login]);

  // A link is ignored while somebody is logged in or a login is in progress. The credentials are
  // passed on directly, since the two setters take effect with the next render.
  const takeLink = useLatest((link: string) => {
    const given = credentialsOf(link);
    if (!given || isLoggedIn() || phase.at !== 'form') return;
    setUsername(given.username);
    setPassword(given.password);
    login.logIn(given);
  });
  useEffect(() => watchAppLinks(takeLink), [takeLink]);

  // This return must stay below the hooks, because React needs the same hooks in each render.
  if (phase.at === 'opening') return <LoginPage note={phase.note} />;
  const given = { username: username.trim(), password: password.trim() };
  const logIn = () => login.logIn(given);
  return (
    <LoginPage>
      <LoginForm
        username={username}
        password={password}
        setUsername={setUsername}
        setPassword={setPassword}
        isOpen={phase.at === 'form'}
        onDone={logIn}
      />
      <NextStep
        phase={phase}
        login={login}
        canLogIn={given.username.length >= 3 && given.password.length >= 4}
        logIn={logIn}
      />
      <DownloadOptions
        show={phase.at === 'options'}
        close={({ downloadOptions }) => login.download(downloadOptions)}
      />
    </LoginPage>
  );
};
