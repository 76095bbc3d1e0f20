/** Extracts the text of a PDF that the app created in a browser, by page and line. */
export const pdfText = (content: Buffer): string[][] => {
  const file = content.toString('latin1');
  const fonts = [...file.matchAll(/begincmap([\s\S]*?)endcmap/g)].map(
    ([, map = '']) =>
      new Map(
        [...map.matchAll(/^<(..)> <(.+)>$/gm)].map(([, byte = '', character = '']) => [
          byte,
          Buffer.from(character, 'hex').swap16().toString('utf16le'),
        ]),
      ),
  );
  const read = (line: string): string =>
    [...line.matchAll(/\/F(\d+) \S+ Tf <(.*?)>/g)]
      .flatMap(([, font, bytes = '']) =>
        (bytes.match(/../g) ?? []).map((byte) => fonts[Number(font)]?.get(byte) ?? '�'),
      )
      .join('');
  return [...file.matchAll(/\nBT 3 Tr\n([\s\S]*?)\nET\n/g)].map(([, lines = '']) =>
    lines.split('\n').map(read),
  );
};
