const MARK = 'statement_id:';

/**
 * The statement address in a page's message. Only web addresses are accepted, so that a page can't open local
 * files.
 */
export const statementAddress = (message: string): string | undefined => {
  const [, address = ''] = message.split(MARK);
  return /^https?:\/\//i.test(address.trim()) ? address.trim() : undefined;
};
