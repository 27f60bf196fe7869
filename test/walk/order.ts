import { NetBase } from '#framework/net/NetBase';

declare const game: (line: string) => void;

const CONSOLE = 1356;

/** Has the server do a line of its console, such as "@ camp 2". Done when all has arrived that it has said until then. */
export const order = (line: string): Promise<void> =>
  new Promise((done) => {
    NetBase.getInstance().regOnce(CONSOLE, () => done());
    game(line);
  });
