/**
 * Replaces `navigator.bluetooth` in tests and records what is printed. It must not import anything, since it
 * also runs inside a browser page.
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
    printed,
    state,
    getAvailability: async () => true,
    requestDevice: async (_options: object) => device,
  };
};
