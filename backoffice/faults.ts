/** Simulated faults: tests specify which calls fail, how, and how often. */

export interface Fault {
  /** An action, a page, a REST path or a record id. "*" matches every call. */
  match: string;
  do:
    | 'refuse'
    | 'wrongId'
    | 'noId'
    | 'dropBefore'
    | 'dropAfter'
    | 'delay'
    | 'invalidJson'
    | 'answer'
    | 'silence';
  /** The number of calls that fail. Defaults to 1. */
  times?: number;
  /** The number of calls that succeed first. Defaults to 0. */
  after?: number;
  /** The delay in ms. */
  ms?: number;
  /** The key of a refusal. */
  key?: number | string;
  message?: string;
  /** The reply to send instead. */
  reply?: unknown;
}

/** Returns the next fault that matches one of these names, and counts it as used. */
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
