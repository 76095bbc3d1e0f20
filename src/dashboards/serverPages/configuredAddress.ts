/**
 * The address of a page that the company has configured. If the link ends in a user parameter, its value is
 * added.
 */
export const configuredAddress = (link: string, company: string, salesperson: number): string => {
  if (link.includes('client=')) return `${link}${encodeURIComponent(company)}&userId=${salesperson}`;
  return link.includes('userId=') ? `${link}${salesperson}` : link;
};
