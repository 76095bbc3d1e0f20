/** The number of parameter bytes of each printer command. */
const COMMANDS: Readonly<Record<string, number>> = {
  '1b40': 0,
  '1b45': 1,
  '1b2d': 1,
  '1b4d': 1,
  '1b61': 1,
  '1b64': 1,
  '1c26': 0,
  '1d21': 1,
  '1d42': 1,
  '1d56': 2,
  '1d68': 1,
};

/** For tests: the readable text in the bytes sent to a printer. */
export const printedText = (bytes: Uint8Array): string => {
  const letters: number[] = [];
  for (let at = 0; at < bytes.length; ) {
    const command = [bytes[at], bytes[at + 1]].map((byte) => (byte ?? 0).toString(16)).join('');
    const length = COMMANDS[command];
    const byte = bytes[at] ?? 0;
    if (length !== undefined) at += 2 + length;
    else if (command === '1d28') at += 5 + (bytes[at + 3] ?? 0) + 256 * (bytes[at + 4] ?? 0);
    else if (command === '1d6b') at += 4 + (bytes[at + 3] ?? 0);
    else if (command === '1d76') {
      const [width = 0, wide = 0, rows = 0, more = 0] = bytes.slice(at + 4, at + 8);
      at += 8 + (width + 256 * wide) * (rows + 256 * more);
    } else {
      letters.push(byte);
      at += 1;
    }
  }
  return new TextDecoder('gb18030').decode(Uint8Array.from(letters));
};
