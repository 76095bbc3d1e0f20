/**
 * Runtime permissions. On iOS and in browsers the system asks by itself when a service is first used,
 * so every request is granted here; Android has a file of its own.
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

/** Rejects when the system can't ask. */
export const requestPermission = async (_kind: PermissionKind, _explanation: Explanation): Promise<boolean> =>
  true;
