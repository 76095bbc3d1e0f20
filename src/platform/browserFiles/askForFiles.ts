/** Returns no files if the user cancels. */
export const askForFiles = ({
  accept,
  several = false,
}: {
  accept: string;
  several?: boolean;
}): Promise<File[]> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = accept;
    input.multiple = several;
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });
