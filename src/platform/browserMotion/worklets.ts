/** A browser has one thread for all of it. */
export const scheduleOnRN = <Values extends unknown[]>(
  work: (...values: Values) => unknown,
  ...values: Values
) => void work(...values);
