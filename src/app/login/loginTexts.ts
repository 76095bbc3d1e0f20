import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** Texts of the login screen. */
const texts = {
  en: {
    showPassword: 'Show password',
    hidePassword: 'Hide password',
    unlock: 'Use face or touch ID',
    unknownHere:
      'You are offline, and this user name and password were never used on this device. Connect to the internet and try again.',
    unknownNow:
      'The office does not answer, and this user name and password were never used on this device. Try again later.',
    worksOffline: 'The office does not answer. You are working offline.',
    loggedOut: 'Nobody is logged in to @company. Enter your user name and password.',
    changed: 'Your password or role has changed. Log in again to go on. What you entered is still here.',
    wait: 'Too many wrong passwords. Try again in @seconds seconds, or when the office can be reached.',
    unreadable: "This company's data can't be opened on this device. Connect to the internet and try again.",
    incomplete: 'The download is not complete',
    incompleteReason: 'What was downloaded is kept. Check your connection, then try again.',
    missing: 'Not downloaded yet: @names',
    missingForNow: 'Not downloaded yet: @names. The app downloads it automatically when you are online.',
    stop: 'Stop the download',
    goOn: 'Go on without it',
    somebodyElse: 'Log in as somebody else',
  },
  zh: {
    showPassword: '显示密码',
    hidePassword: '隐藏密码',
    unlock: '使用面容或指纹',
    unknownHere: '没有网络连接，而且此用户名和密码从未在此设备上登录过。请连接网络后重试。',
    unknownNow: '公司后台没有回应，而且此用户名和密码从未在此设备上登录过。请稍后重试。',
    worksOffline: '公司后台没有回应，您正在离线工作。',
    loggedOut: '您尚未登录 @company。请输入用户名和密码。',
    changed: '您的密码或角色已更改。请重新登录后继续，已输入的内容仍在。',
    wait: '密码错误次数过多。请在 @seconds 秒后重试，或在能连接公司后台时重试。',
    unreadable: '无法在此设备上打开该公司的资料。请连接网络后重试。',
    incomplete: '下载未完成',
    incompleteReason: '已下载的资料已保存。请检查网络连接，然后重试。',
    missing: '尚未下载：@names',
    missingForNow: '尚未下载：@names。恢复连接后会自动下载。',
    stop: '停止下载',
    goOn: '暂时跳过',
    somebodyElse: '以其他用户登录',
  },
} as const;

/**
 * A function rather than a constant, so that the language is looked up at the time of the call and
 * not when the module loads.
 */
export const loginTexts = () => inCurrentLanguage(texts);
