const LONGEST = 45;

/** Shortens a name to one line. */
export const cutName = (name: string): string =>
  name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name;
