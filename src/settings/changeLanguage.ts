import { LANG_EN, LANG_ZH } from '@/foundation/constants/values';
import { choose } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { restart } from '@/navigation/go';
import { storePreference } from '@/storage/access/userPreferences';

/** Readable for users who can't read the current language. */
const languages = [
  { text: 'English 英语', code: LANG_EN },
  { text: 'Chinese 中文', code: LANG_ZH },
];

/** Lets the user choose a language, then reopens all screens, because some keep their initial texts. */
export const changeLanguage = async (): Promise<void> => {
  const options = languages.map((one) => ({ ...one, isCurrent: one.code === currentLanguage.getLang() }));
  const chosen = await choose('Language setting 语言设定', options, 'Cancel 取消');
  if (!chosen) return;
  storePreference('language', chosen.code);
  currentLanguage.setLang(chosen.code);
  restart('Login');
};
