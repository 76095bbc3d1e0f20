/** Rejects with this message if the work takes longer than the limit, in ms. */
export const inTime = async <Result>(
  work: Promise<Result>,
  limit: number,
  message: string,
): Promise<Result> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(message)), limit);
  });
  try {
    return await Promise.race([work, late]);
  } finally {
    clearTimeout(timer);
  }
};
