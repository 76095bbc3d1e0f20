/*
 * Logs a user in through a chain of requests: the credentials, then the company's settings, then,
 * if the company locks devices, the registration of this device. A refusal in this chain returns
 * before the current user is changed. Only then does `setCurrentLoginInfo` switch to the new
 * company and user, after which the settings and the device registration are stored. That order
 * matters, because these writes belong to the new user's company. Outcomes are told apart by the
 * member `reason`, which only refusals have.
 */
import { REQ_LOGIN, REQ_MOBILE_SETTING } from '@/foundation/constants/endpoints';
import { NO, YES } from '@/foundation/constants/values';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { insertMobileSettings } from '@/storage/access/deviceWritersCompany';
import { renewPassword } from '@/storage/access/loginPasswords';
import { forgetRefused } from '@/storage/access/refusedLogins';
import { isList, recordsOf } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson, companyFile } from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import { isOne } from '../replyFlags';
import { counted } from '../request';
import { text } from '../shape';
import { noteNewPerson } from '../sync/firstDownload';
import { startWatchdog, type Watchdog } from '../sync/watchdog';
import { insertLoginCredential } from '../writers/logins';
import { type ActionReply, postAction, sendAction } from './client';
import { askToRegister, type Registration } from './registration';

/**
 * Only the username and password are sent with the login itself. The other two members are used if
 * the device has to be registered.
 */
interface LoginRequest {
  readonly username: string;
  readonly password: string;
  /** Push id of the device, if available. */
  readonly token: string;
  readonly packageVersion: string;
}

/**
 * No shape is passed with the login request, so `logInOnline` checks the key, the company code and
 * the login id itself before using them.
 */
interface LoginReply {
  readonly key?: string | number;
  /** Company code. */
  readonly api?: string | null;
  readonly salesperson_id: string | number;
  /** "0" for customers who order for themselves. */
  readonly isSalesperson?: string | number;
  readonly role_id?: string | number;
  readonly cust_code?: string;
  readonly cust_name?: string;
}

/**
 * Callers of `performLogin` receive these texts as they are, and the login tests match parts of
 * the English ones.
 */
const refusal = ownTexts({
  en: {
    refused: 'Login failed. Please check your username or password',
    no_company: 'Server response issue. Please contact your backoffice. Thank you',
    no_settings: 'Something went wrong. Please contact support. No module setting found.',
    no_setting_list: 'Something went wrong. Please contact support. Unformatted module settings.',
    locked: 'You do not have the authorization to login from this device',
    no_answer: 'The back office did not answer. Please check your internet connection and try again.',
    no_database: 'This company’s data can’t be opened on this device. Please contact support.',
  },
  zh: {
    refused: '登录失败，请检查用户名和密码。',
    no_company: '服务器出现问题，请联系公司后台。',
    no_settings: '出现问题，请联系技术支持：找不到应用设置。',
    no_setting_list: '出现问题，请联系技术支持：应用设置格式不正确。',
    locked: '您没有权限从此设备登录',
    no_answer: '公司后台没有回应，请检查网络后重试。',
    no_database: '无法在此设备上打开该公司的资料，请联系技术支持。',
  },
});

/**
 * A reply that doesn't clearly say "0" counts as staff, and `setCurrentLoginInfo` then stores
 * `YES`.
 */
const isCustomer = ({ isSalesperson }: LoginReply): boolean => text(isSalesperson) === NO;

/** Sets the current user. Returns whether the database of the user's company could be opened. */
export const setCurrentLoginInfo = async (
  { username, password }: Pick<LoginRequest, 'username' | 'password'>,
  reply: LoginReply,
): Promise<boolean> => {
  const client = text(reply.api);
  const loginId = Number(reply.salesperson_id);
  const name = text(reply.cust_name);
  const companies = MultiCompany.getInstance();
  companies.multiCompObj = {
    lastLoginRecord: null,
    selectedDB: companyFile(client),
    salespersonID: loginId,
    salespersonUserName: username,
    salespersonCompany: client,
    isSalesperson: isCustomer(reply) ? NO : YES,
    roleId: text(reply.role_id),
    customerCode: text(reply.cust_code),
    customerName: name,
  };
  // The writes below need the new company to be active, so the switch is committed first.
  await companies.commit();
  // The commit may end without the wanted company and user being active. Continuing would then
  // store this user's data under another login, so the result is checked and not assumed.
  if (activeCompany() !== client || activeSalesperson() !== loginId) return false;
  await withCompanyDB((db) => noteNewPerson(db, loginId, isCustomer(reply)), undefined);
  await renewPassword(client, loginId, password);
  // For offline logins. Staff logins are downloaded with the list of all logins.
  if (isCustomer(reply)) await insertLoginCredential([{ loginId, name, username }]);
  return true;
};

/**
 * `performLogin` passes on only the reason. Callers that need to tell a refusal from silence use
 * `logInOnline`.
 */
interface Refusal {
  readonly reason: string;
  /** The server didn't say whether the password is right. */
  readonly isUnanswered?: true;
}

const unanswered = (): Refusal => ({ reason: refusal('no_answer'), isUnanswered: true });

type Settings = ActionReply<{ readonly moduleList?: unknown }>;

/** Returns the user's settings, or why there are none. */
const readSettings = async (
  client: string,
  salesperson_id: string | number,
  watchdog: Watchdog,
): Promise<readonly unknown[] | Refusal> => {
  // The previous company is still active at this point, so the new one has to be named explicitly.
  const ask = () => sendAction<Settings>(REQ_MOBILE_SETTING, { salesperson_id }, client);
  const answer = await counted(watchdog.watch(ask));
  if (!answer.ok) return unanswered();
  const { result } = answer.reply;
  // A reply without `result` gives "no_settings", while a result without a proper list, such as `{
  // result: {} }`, gives "no_setting_list".
  if (!result) return { reason: refusal('no_settings') };
  return isList(result.moduleList) ? recordsOf(result.moduleList) : { reason: refusal('no_setting_list') };
};

/** Whether the company allows only registered devices. */
const isLocking = (settings: readonly unknown[]): boolean =>
  isOne(recordsOf(settings).findLast(({ module }) => module === 'app_lock_unknown')?.status);

/**
 * Must not get a member called `reason`, since that is how callers recognise a refusal.
 */
interface Admission {
  readonly valid: typeof YES;
  readonly isSelfOrder: boolean;
}

/**
 * Returns early at the first problem. Checks that can refuse the user come before
 * `setCurrentLoginInfo`, and steps that store data for the new user come after it.
 */
export const logInOnline = async (request: LoginRequest): Promise<Admission | Refusal> => {
  const { username, password, token, packageVersion } = request;
  // One watchdog covers both the login and the settings request.
  const watchdog = startWatchdog();
  // Uses `postAction` directly because the credentials go in the field `loginInfo`, not `data`,
  // and the company isn't known until the reply arrives.
  const login = await watchdog.watch(() =>
    postAction<LoginReply>(REQ_LOGIN, 'loginInfo', { username, password }),
  );
  // A failing server or another one, such as a hotel's, replies without a key.
  if (!login.ok || login.reply.key === undefined) return unanswered();
  const { key, api: client } = login.reply;
  const loginId = text(login.reply.salesperson_id);
  // A missing key was handled above, so this is a real answer from the server, for example "0".
  // Only then is the stored login forgotten; an outage must not take away the offline login.
  if (!isOne(key)) {
    await forgetRefused(request);
    return { reason: refusal('refused') };
  }
  // The company code becomes a file name, and the user's data is stored under the login id.
  if (!client || /[/\\]/.test(client) || !(Number(loginId) > 0)) return { reason: refusal('no_company') };
  const isSelfOrder = isCustomer(login.reply);

  // Read before the switch, because the settings decide whether the device must be registered. A
  // list has no member `reason`, so the check below finds only refusals.
  const settings = await readSettings(client, loginId, watchdog);
  if ('reason' in settings) return settings;
  let registration: Registration | undefined;
  if (isLocking(settings)) {
    // Built from the reply, as the active user is still the previous one.
    const user = { client, loginId, username, isCustomer: isSelfOrder };
    registration = await askToRegister(user, token, packageVersion);
    // Silence can't be taken as permission while the company locks its devices.
    if (!registration) return unanswered();
    if (registration.isRefused) {
      await forgetRefused(request);
      return { reason: refusal('locked') };
    }
  }

  if (!(await setCurrentLoginInfo(request, login.reply))) return { reason: refusal('no_database') };
  // The stored settings may be another user's.
  await insertMobileSettings({ result: { moduleList: settings } });
  // Delayed until now because it stores the device id for the user who has just become current.
  // There is no registration if the company doesn't lock devices.
  await registration?.keep();
  return { valid: YES, isSelfOrder };
};

/** Returns an error message if the login fails. The previous login then stays valid. */
export const performLogin = async (request: LoginRequest): Promise<Admission | string> => {
  // Reduces a refusal to its text; an admission is returned unchanged.
  const outcome = await logInOnline(request);
  return 'reason' in outcome ? outcome.reason : outcome;
};
