/** The page that a company has configured, with who asks for it where its link ends in a place for that. */
export const configuredAddress = (link: string, company: string, salesperson: number): string => {
  if (link.includes('client=')) return `${link}${encodeURIComponent(company)}&userId=${salesperson}`;
  return link.includes('userId=') ? `${link}${salesperson}` : link;
};
