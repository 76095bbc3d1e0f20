/** Browsers run everything in one thread. */
export const scheduleOnRN = <Values extends unknown[]>(
  work: (...values: Values) => unknown,
  ...values: Values
) => void work(...values);
