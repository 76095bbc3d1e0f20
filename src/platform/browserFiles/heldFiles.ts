/** Files that were made in the browser: they last as long as the window, and their address holds no name. */

const names = new Map<string, string>();

export const holdFile = (content: Blob, name: string): string => {
  const path = URL.createObjectURL(content);
  names.set(path, name);
  return path;
};

export const nameOfHeld = (path: string): string | undefined => names.get(path);

/** Whether it was one of these. */
export const dropFile = (path: string): boolean => {
  URL.revokeObjectURL(path);
  return names.delete(path);
};
