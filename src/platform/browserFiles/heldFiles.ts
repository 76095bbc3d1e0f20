/**
 * Blob files created by the app. They last until the window closes, and their address doesn't contain their
 * name.
 */

const names = new Map<string, string>();

export const holdFile = (content: Blob, name: string): string => {
  const path = URL.createObjectURL(content);
  names.set(path, name);
  return path;
};

export const nameOfHeld = (path: string): string | undefined => names.get(path);

/** Returns whether the path was one of these files. */
export const dropFile = (path: string): boolean => {
  URL.revokeObjectURL(path);
  return names.delete(path);
};
