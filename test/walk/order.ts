import { NetBase } from '#framework/net/NetBase';

declare const game: (line: string) => void;

const CONSOLE = 1356;
const PATIENCE_MS = 30_000;

/** Has the server do a line of its console, such as "@ camp 2". Done when all has arrived that it has said until then. */
export const order = (line: string): Promise<void> =>
  new Promise((done, fail) => {
    const wait = setTimeout(() => fail(new Error(`No answer to ${line}`)), PATIENCE_MS);
    NetBase.getInstance().regOnce(CONSOLE, () => {
      clearTimeout(wait);
      done();
    });
    game(line);
  });

/** All has arrived that was asked for. */
export const answered = (): Promise<void> => order('@ tries');
