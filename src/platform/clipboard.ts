import { setStringAsync } from 'expo-clipboard';
import { report } from './report';

/** Whether the text is on the clipboard. */
export const copyText = async (text: string): Promise<boolean> => {
  try {
    return await setStringAsync(text);
  } catch (error) {
    report(error, 'copying a text');
    return false;
  }
};
