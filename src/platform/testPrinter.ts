/**
 * Takes the place of `navigator.bluetooth` and keeps what a printer would get. For tests, also within a page
 * of a browser, hence without any import.
 */
export const collectingBluetooth = (name = 'BT Printer 58') => {
  const printed: number[] = [];
  const state = { connected: false, isInReach: true };
  const take = async (value: Uint8Array): Promise<void> => {
    if (!state.isInReach) throw new Error('GATT Server is disconnected');
    printed.push(...value);
  };
  const inlet = {
    properties: { write: true, writeWithoutResponse: false },
    writeValueWithResponse: take,
    writeValueWithoutResponse: take,
  };
  const gatt = {
    get connected() {
      return state.connected;
    },
    connect: async () => {
      if (!state.isInReach) throw new Error('Connection attempt failed');
      state.connected = true;
      return gatt;
    },
    getPrimaryServices: async () => [{ getCharacteristics: async () => [inlet] }],
  };
  const device = { id: 'collecting', name, gatt };
  return {
    /** All bytes so far. */
    printed,
    state,
    getAvailability: async () => true,
    requestDevice: async (_options: object) => device,
  };
};
