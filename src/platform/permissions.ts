/**
 * Runtime permissions. iOS and browsers ask automatically on first use, so requests always succeed here.
 * Android has its own file.
 */

export type PermissionKind = 'contacts' | 'storage' | 'location' | 'bluetooth';

export interface Explanation {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}

export const hasLocationPermission = async (): Promise<boolean> => true;

export const requestPermission = async (_kind: PermissionKind, _explanation: Explanation): Promise<boolean> =>
  true;
