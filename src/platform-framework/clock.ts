export type Stop = () => void;

/** All time of the framework. A test puts its own functions here and moves them by hand. */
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
