/** Values that move by themselves, and work that is done again whenever a value that it read has changed. */

type Watcher = () => void;

/** Whoever reads values at the moment. */
let read: Set<Set<Watcher>> | undefined;

/** A way to a new value, which takes some time. */
export class Move {
  constructor(
    readonly to: number,
    readonly duration: number,
  ) {}
}

/** Fast at first, and then to rest. */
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

/** Does the work now and after each change of what it read, until the answer is called. */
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
