import { ownTexts } from '../texts/ownTexts';

/** Texts for permission requests. */
export const permissionText = ownTexts({
  en: {
    phone_setting: 'You still can allow permission from Phone Setting',
    contacts: 'Allow access to contacts',
    images: 'Allow access to image',
    bluetooth: 'Please allow permission for Bluetooth',
    later: 'Ask Me Later',
    cancel: 'Cancel',
    location_use:
      'Vtv2  collects location data to enable [Check In] even when the app is closed or not in use.',
    no_thanks: 'No thanks',
    turn_on: 'Turn On',
    location: 'Location sharing permission',
    location_reason: 'Admin wants to know your location',
    location_setting: 'Please enable location permission from phone setting',
  },
  zh: {
    phone_setting: '您仍可在手机设置中允许使用权限',
    contacts: '允许读取联系人',
    images: '允许读取照片',
    bluetooth: '请允许使用蓝牙',
    later: '稍后再问',
    cancel: '取消',
    location_use: 'Ventora 会收集位置数据以启用“签到”，即使应用已关闭或未在使用。',
    no_thanks: '不用了',
    turn_on: '开启',
    location: '位置共享权限',
    location_reason: '公司需要知道您的位置',
    location_setting: '请在手机设置中开启位置权限',
  },
});
