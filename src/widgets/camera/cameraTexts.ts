/**
 * Texts of the camera in English and Chinese; both languages need the same keys.
 */
export const cameraTexts = {
  en: {
    refused: 'The camera can’t be used. Allow it in the settings of this device, then try again.',
    failed: 'The picture could not be taken. Please try again.',
    take: 'Take picture',
  },
  zh: {
    refused: '无法使用相机。请在设备设置中允许使用相机，然后重试。',
    failed: '无法拍照，请重试。',
    take: '拍照',
  },
} as const;
