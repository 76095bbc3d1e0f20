/*
 * Checks a login against the active company's data on this device and, if it matches, goes on as
 * that person. The typed name is first turned into the spellings found in `login_table`, and the
 * password is checked with each of them. A match is stored through `keepOwnPassword` before
 * `goOnAs` takes over.
 */
import { keepOwnPassword } from '@/storage/access/loginPasswords';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeCompany, companyFile, storedLogins } from '@/storage/files/companyList';
import { checkLogin } from '@/storage/readers/customers';
import { goOnAs } from './identity';
import type { Credentials } from './loginLink';

/** The name as the company's list of logins writes it. */
const namesLike = (typed: string): Promise<string[]> =>
  withActiveDB((db) => {
    const names = db
      .from('login_table')
      .pick('username')
      .map(({ username }) => username ?? '');
    // Typing "amin" with AMIN, Amin and AMIN in the table gives two names, so each spelling is
    // checked once.
    return [...new Set(names.filter((name) => name.toLowerCase() === typed.toLowerCase()))];
  }, []);

/** Lets in without the server whom the company's data on this device know; answers whether it did. */
export const logInOffline = async ({ username, password }: Credentials): Promise<boolean> => {
  const names = await namesLike(username);
  const logins = await Promise.all(names.map((name) => checkLogin({ username: name, password })));
  const [login] = logins.flat();
  if (!login) return false;
  const company = activeCompany();
  await keepOwnPassword(company, login.loginId, password);
  const last = storedLogins().findLast(
    (known) => known.salespersonCompany === company && Number(known.salespersonID) === login.loginId,
  );
  // The order matters: `last` overrides the basic values above it, but not the name below. Without
  // an earlier login it is undefined and adds nothing.
  return goOnAs({
    lastLoginRecord: null,
    selectedDB: companyFile(company),
    salespersonID: login.loginId,
    salespersonCompany: company,
    ...last,
    salespersonUserName: login.username ?? username,
  });
};
