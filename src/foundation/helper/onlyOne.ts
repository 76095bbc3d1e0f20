/** The row of a list that has no other. */
export const onlyOne = <Row>(rows: readonly Row[] | undefined): Row | undefined =>
  rows?.length === 1 ? rows[0] : undefined;
