import { setStringAsync } from 'expo-clipboard';
import { report } from './report';

/** Returns whether the text was copied. */
export const copyText = async (text: string): Promise<boolean> => {
  try {
    return await setStringAsync(text);
  } catch (error) {
    report(error, 'copying a text');
    return false;
  }
};
