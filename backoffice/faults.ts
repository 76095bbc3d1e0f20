/** Faults on request: tests tell which calls go wrong, how, and how often. */

export interface Fault {
  /** An action, a page, a REST path or the id of a document; "*" is every call. */
  match: string;
  do: 'refuse' | 'wrongId' | 'dropBefore' | 'dropAfter' | 'delay' | 'invalidJson' | 'answer' | 'silence';
  /** So many calls go wrong; 1 if not given. */
  times?: number;
  /** So many calls pass first; none if not given. */
  after?: number;
  /** How long a late answer takes. */
  ms?: number;
  /** A refusal's answer. */
  key?: number | string;
  message?: string;
  /** What to answer instead. */
  reply?: unknown;
}

/** The next fault that waits for a call with one of these names; it counts as used. */
export function takeFault(faults: Fault[], names: string[]): Fault | undefined {
  for (const fault of faults) {
    if (fault.match !== '*' && !names.includes(fault.match)) continue;
    if (fault.after) {
      fault.after--;
      continue;
    }
    const left = fault.times ?? 1;
    if (left <= 0) continue;
    fault.times = left - 1;
    return fault;
  }
}
