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
    input.hidden = true;
    const end = () => {
      input.remove();
      resolve([...(input.files ?? [])]);
    };
    input.addEventListener('change', end);
    input.addEventListener('cancel', end);
    // Safari may discard a field outside the page while the user chooses.
    document.body.append(input);
    input.click();
  });
