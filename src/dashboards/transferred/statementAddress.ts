const MARK = 'statement_id:';

/** The address of a statement that a page posts. Files of the device are none of a page's business. */
export const statementAddress = (message: string): string | undefined => {
  const [, address = ''] = message.split(MARK);
  return /^https?:\/\//i.test(address.trim()) ? address.trim() : undefined;
};
