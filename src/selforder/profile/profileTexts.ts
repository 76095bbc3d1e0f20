/*
 * Holds the wording of the customer's settings and profile in English and Chinese, and hands out
 * the set for the language in use.
 */
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/**
 * Both languages need the same keys. The no_profile text quotes the update_profile label, so
 * change the two together in each language.
 */
const own = {
  en: {
    profile: 'Profile',
    profile_info: 'Your company information',
    no_profile:
      'Your company information is not here yet. Choose "Update Profile Information" in the settings.',
    password: 'Change Password',
    password_info: 'Change your old password',
    housekeeping: 'HOUSEKEEPING',
    updates: 'Get Latest Updates',
    updates_info: 'Latest config or features from vendor',
    updating: 'Updating…',
    update_profile: 'Update Profile Information',
    update_profile_info: 'Your company address, contacts etc',
  },
  zh: {
    profile: '资料',
    profile_info: '您的公司信息',
    no_profile: '您的公司信息尚未下载，请在设置中选择“更新公司资料”。',
    password: '更改密码',
    password_info: '更改您的旧密码',
    housekeeping: '维护',
    updates: '获取最新更新',
    updates_info: '供应商的最新设置和功能',
    updating: '正在更新…',
    update_profile: '更新公司资料',
    update_profile_info: '您的公司地址、联系方式等',
  },
} as const;

/**
 * A function and not a constant, so the language is looked up at each call.
 */
export const profileTexts = () => inCurrentLanguage(own);
