const toJson = (value: unknown): string => {
  if (value instanceof Error) return JSON.stringify(value.message);
  try {
    return JSON.stringify(value);
  } catch {
    return String(value);
  }
};

export const Log = (value: unknown, tag = ''): void => {
  console.log(`[VTv2] ${tag.toUpperCase()} : ${toJson(value)}`);
};
