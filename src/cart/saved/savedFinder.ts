/** Finds documents or visits by words of the customer's name, in any order; blanks within it don't matter. */

const folded = (text: string): string => text.toUpperCase().replaceAll(' ', '');

/** Made once for many searches. */
export const savedFinder = <Saved extends { readonly cust_name: string }>(documents: readonly Saved[]) => {
  const names = documents.map(({ cust_name }) => folded(cust_name));
  return (text: string): readonly Saved[] => {
    const words = text.toUpperCase().split(' ').filter(Boolean);
    if (words.length === 0) return documents;
    return documents.filter((_, place) => words.every((word) => names[place]?.includes(word)));
  };
};
