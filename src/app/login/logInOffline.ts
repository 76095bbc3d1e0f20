import { goOnAs } from '@/startup/identity';
import { isLoginPassword, keepOwnPassword } from '@/storage/access/loginPasswords';
import { activeCompany, type MultiCompObj, storedLogins } from '@/storage/files/companyList';
import type { Credentials } from './loginLink';
import { loginTexts } from './loginTexts';
import { noteTry, waitBeforeTry } from './wrongTries';

/** Earlier online logins on this device with this name. Those to the current company come first. */
const loginsNamed = (username: string): readonly MultiCompObj[] => {
  const isOfOther = (login: MultiCompObj): boolean => login.salespersonCompany !== activeCompany();
  return storedLogins()
    .filter((login) => login.salespersonUserName.toLowerCase() === username.toLowerCase())
    .sort((one, other) => Number(isOfOther(one)) - Number(isOfOther(other)));
};

const loginThatOpens = async ({ username, password }: Credentials): Promise<MultiCompObj | undefined> => {
  for (const login of loginsNamed(username)) {
    const isOpen = await isLoginPassword(login.salespersonCompany, Number(login.salespersonID), password);
    if (isOpen) return login;
  }
  return undefined;
};

/**
 * Logs in a user without the office if they have logged in on this device before. Returns an error message, or
 * `undefined` on success.
 */
export const logInOffline = async (
  credentials: Credentials,
  unknown: 'unknownHere' | 'unknownNow' = 'unknownHere',
): Promise<string | undefined> => {
  const { username, password } = credentials;
  const seconds = waitBeforeTry(username);
  if (seconds > 0) return loginTexts().wait.replace('@seconds', String(seconds));
  const login = await loginThatOpens(credentials);
  noteTry(username, login !== undefined);
  if (!login) return loginTexts()[unknown];
  await keepOwnPassword(login.salespersonCompany, Number(login.salespersonID), password);
  return (await goOnAs({ ...login, isLoggedIn: false })) ? undefined : loginTexts().unreadable;
};
