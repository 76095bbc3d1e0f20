/*
 * Offers a row that turns the lock on or off. It looks for a sensor once, after mounting, and
 * draws nothing until one is found. A press passes `ON` or `OFF`, whichever is the opposite of the
 * stored setting, to `change`, which asks the user, confirms the identity and then stores the
 * setting.
 */
import { useEffect, useState } from 'react';
import { ask, notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { confirmIdentity, findSensor, type Sensor } from '@/platform/biometrics';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { useStored } from '@/storage/useStored';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * Holds all that differs between turning the lock on and off, so that `change` takes the same path
 * for both.
 */
interface Change {
  readonly question: TextKey;
  readonly button: TextKey;
  readonly prompt: Readonly<Record<Sensor, TextKey>>;
  readonly isOn: boolean;
  readonly done: TextKey;
}

const ON: Change = {
  question: 'allow_secure_auth',
  button: 'allow',
  prompt: { face: 'enable_faceid', touch: 'enable_touchid' },
  isOn: true,
  done: 'secure_auth_enabled',
};

const OFF: Change = {
  question: 'disallow_secure_auth',
  button: 'disallow',
  prompt: { face: 'disable_faceid', touch: 'disable_touchid' },
  isOn: false,
  done: 'secure_auth_disabled',
};

/** Only the owner of the device can change this setting. */
const change = async ({ question, button, prompt, isOn, done }: Change, sensor: Sensor) => {
  const texts = currentLanguage.language();
  const isMeant = await ask(texts[question], { yes: texts[button], no: texts.cancel });
  // The sensor is used only after the user has agreed to the question. If either step is declined,
  // the setting stays as it was and no message follows.
  if (!isMeant || !(await confirmIdentity(texts[prompt[sensor]]))) return;
  storePreference('secureLogin', isOn);
  notify(texts[done]);
};

/** Locks the app with face or fingerprint recognition. Hidden on devices that support neither. */
export const SecureLoginRow = () => {
  const texts = useTexts();
  const [sensor, setSensor] = useState<Sensor>();
  useEffect(() => {
    findSensor().then(setSensor);
  }, []);
  const isOn = useStored((db) => readPreference('secureLogin', db));
  // Has to come after the hooks, as React needs the same hooks in every render and the sensor is
  // missing in the first one.
  if (!sensor) return null;
  return (
    <ListRow
      title={texts.secure_auth}
      subtitle={texts.secure_auth_msg}
      end={<Icon name={isOn ? 'lock' : 'lock-open'} size={24} color={isOn ? shade.good : shade.danger} />}
      onPress={() => change(isOn ? OFF : ON, sensor)}
    />
  );
};
