import { Camera } from 'expo-camera';
import { report } from './report';

/** Whether the camera may be used. Asks the user if they haven't decided yet. */
export const prepareCamera = async (): Promise<boolean> => {
  try {
    return (await Camera.requestCameraPermissionsAsync()).granted;
  } catch (error) {
    report(error, 'asking for the camera');
    return false;
  }
};
