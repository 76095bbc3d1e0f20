/** Caches prepared statements by their SQL. When full, the oldest one is removed. */

const MOST = 200;

interface StatementCache<T> {
  /**
   * Use the result before the next `get`: that call may finalize it to make room.
   */
  get(sql: string): T;
  clear(): void;
}

export const statementCache = <T>(
  prepare: (sql: string) => T,
  finalize: (statement: T) => void,
): StatementCache<T> => {
  const statements = new Map<string, T>();
  return {
    get: (sql) => {
      const known = statements.get(sql);
      if (known) return known;
      // A Map iterates in insertion order and a hit doesn't move its entry, so this is the
      // statement prepared first, however often it is used.
      const [oldest] = statements;
      if (oldest && statements.size >= MOST) {
        statements.delete(oldest[0]);
        finalize(oldest[1]);
      }
      const statement = prepare(sql);
      statements.set(sql, statement);
      return statement;
    },
    clear: () => {
      for (const statement of statements.values()) finalize(statement);
      statements.clear();
    },
  };
};
