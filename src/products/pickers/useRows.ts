import { useEffect, useState } from 'react';

/** The rows that belong to a code, read anew when it changes; nothing while they are read. */
export const useRows = <Row>(
  read: (code: string) => Promise<readonly Row[]>,
  code: string,
): readonly Row[] | undefined => {
  const [found, setFound] = useState<{ code: string; rows: readonly Row[] }>();
  useEffect(() => {
    let isWanted = true;
    read(code).then((rows) => {
      if (isWanted) setFound({ code, rows });
    });
    return () => {
      isWanted = false;
    };
  }, [read, code]);
  return found?.code === code ? found.rows : undefined;
};
