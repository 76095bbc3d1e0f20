/**
 * What the phones' script engine has beyond the `lib` of tsconfig.json. Add only what it really has: the compiler
 * finds calls that would fail on phones alone.
 */

interface ReadonlyArray<T> {
  findLast<S extends T>(
    isWanted: (value: T, index: number, array: readonly T[]) => value is S,
  ): S | undefined;
  findLast(isWanted: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(isWanted: (value: T, index: number, array: readonly T[]) => unknown): number;
  toReversed(): T[];
}

interface Array<T> {
  findLast<S extends T>(isWanted: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(isWanted: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(isWanted: (value: T, index: number, array: T[]) => unknown): number;
  toReversed(): T[];
}
