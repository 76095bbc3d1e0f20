/** Values that one screen sets for another, such as the reason for opening the customer list. */

const flag = <Value>(initial: Value) => {
  // Belongs to one call of `flag`, so the four values below change independently.
  let value = initial;
  return {
    get: (): Value => value,
    set: (next: Value): void => {
      value = next;
    },
  };
};

const redirection = flag<string | null>(null);
/**
 * Starts as false, unlike the others, so a comparison with null doesn't detect the unset state.
 */
const selfOrder = flag<string | false>(false);
const consignmentType = flag<string | null>(null);
const editedConsignment = flag<string | null>(null);

const redirectState = {
  set_redirection: redirection.set,
  get_redirection: redirection.get,
  set_selfOrder: selfOrder.set,
  selfOrder: selfOrder.get,
  set_consignmentType: consignmentType.set,
  get_consignmentType: consignmentType.get,
  set_editconsignment: editedConsignment.set,
  get_editconsignment: editedConsignment.get,
};

/**
 * Returns the same object each time. Reading a value doesn't clear it: it stays until its setter
 * is called again.
 */
export const RedirectState = {
  getInstance: (): typeof redirectState => redirectState,
};
