import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { fileAddress } from './files';
import { report } from './report';

/** Opens the system's share sheet. It doesn't report whether the user shared anything. */

export const shareText = async (message: string, title: string): Promise<void> => {
  try {
    await Share.share({ message, title }, { dialogTitle: title, subject: title });
  } catch (error) {
    report(error, 'sharing');
  }
};

export const shareFile = async (path: string, mimeType: string, title: string): Promise<void> => {
  try {
    await shareAsync(fileAddress(path), { mimeType, dialogTitle: title });
  } catch (error) {
    report(error, 'sharing');
  }
};
