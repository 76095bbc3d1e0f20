/** Animated values, and functions that run again when a value they have read changes. */

type Watcher = () => void;

/** Collects the watchers of all values that the current function reads. */
let read: Set<Set<Watcher>> | undefined;

/** A transition to a new value. */
export class Move {
  constructor(
    readonly to: number,
    readonly duration: number,
  ) {}
}

/** Ease-out: starts fast and slows down. */
const eased = (share: number): number => 1 - (1 - share) ** 3;

export class MovingValue<Value> {
  private readonly watchers = new Set<Watcher>();
  private frame = 0;

  constructor(private current: Value) {}

  get value(): Value {
    read?.add(this.watchers);
    return this.current;
  }

  set value(next: Value | Move) {
    cancelAnimationFrame(this.frame);
    if (next instanceof Move) this.start(next);
    else this.put(next);
  }

  private put(next: Value): void {
    this.current = next;
    for (const watcher of [...this.watchers]) watcher();
  }

  private start({ to, duration }: Move): void {
    const from = Number(this.current);
    const begun = performance.now();
    const step = (now: number) => {
      const share = Math.min(Math.max((now - begun) / duration, 0), 1);
      if (share < 1) this.frame = requestAnimationFrame(step);
      this.put((from + (to - from) * eased(share)) as Value);
    };
    this.frame = requestAnimationFrame(step);
  }
}

/** Runs `work` now and whenever a value it has read changes. Returns a function that stops this. */
export const follow = (work: () => void): (() => void) => {
  let followed = new Set<Set<Watcher>>();
  const leave = () => {
    for (const watchers of followed) watchers.delete(run);
  };
  const run = () => {
    const outer = read;
    leave();
    followed = new Set();
    read = followed;
    try {
      work();
    } finally {
      read = outer;
      for (const watchers of followed) watchers.add(run);
    }
  };
  run();
  return leave;
};
