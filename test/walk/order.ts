import { NetBase } from '#framework/net/NetBase';

declare const game: (line: string) => void;

const CONSOLE = 1356;
const PATIENCE_MS = 30_000;

/** Runs a developer command on the server, such as "@ camp 2". Resolves when all its messages have arrived. */
export const order = (line: string): Promise<void> =>
  new Promise((done, fail) => {
    const wait = setTimeout(() => fail(new Error(`No answer to ${line}`)), PATIENCE_MS);
    NetBase.getInstance().regOnce(CONSOLE, () => {
      clearTimeout(wait);
      done();
    });
    game(line);
  });

/** Waits until all requests are answered. */
export const answered = (): Promise<void> => order('@ tries');
