export type Stop = () => void;

/** Clock and timers of the framework. Tests replace these functions. */
export const clock = {
  now(): number {
    return Date.now();
  },
  after(ms: number, run: () => void): Stop {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
  every(ms: number, run: () => void): Stop {
    const timer = setInterval(run, ms);
    return () => clearInterval(timer);
  },
};
