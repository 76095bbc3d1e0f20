import { setStringAsync } from 'expo-clipboard';

/** Whether the text is on the clipboard. */
export const copyText = async (text: string): Promise<boolean> => {
  try {
    return await setStringAsync(text);
  } catch (error) {
    console.warn('[VTv2] clipboard', error);
    return false;
  }
};
