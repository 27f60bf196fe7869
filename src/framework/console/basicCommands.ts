import { mediatorExec, toggle } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { NetBase } from '../net/NetBase';
import type { ConsoleCommand } from './Command';

/** Developer commands that belong to no feature. */
export const basicCommands: Readonly<Record<string, ConsoleCommand>> = {
  open: {
    help: 'Open or close a screen: @ open 204',
    run: (id) => toggle(Number(id)),
  },
  qte: {
    help: 'Open the screen of the quick-time event',
    run: () => toggle(ScreenId.QTE, 1),
  },
  openshop: {
    help: 'Open the shop',
    run: () => toggle(ScreenId.SHOP, 1),
  },
  jiehun: {
    help: 'Open the marriage screen',
    run: () => toggle(ScreenId.MARRIAGE, 1),
  },
  zdl: {
    help: 'Show a change of combat power: @ zdl 100 250',
    run: (from, to) =>
      mediatorExec(ScreenId.ZDL_UP, false, 'showZdlup', true, Number(from), Number(to)),
  },
  duihua: {
    help: 'Start a dialogue: @ duihua 1',
    run: (id) => mediatorExec(ScreenId.DIALOGUE, false, 'startDialogue', true, Number(id), true),
  },
  send: {
    help: 'Send a message to the server: @ send 1601 goodsId 5 Mall_Buy_C2S_Msg',
    run: send,
  },
};

/**
 * Sends a message. `tokens` are the keys of its record, each followed by its value, and at the end the message's type.
 */
function send(cmd = '', ...tokens: string[]): void {
  const type = tokens.pop();
  const record: Record<string, unknown> = {};
  for (let i = 0; i + 1 < tokens.length; i += 2) record[tokens[i]!] = valueOf(tokens[i + 1]!);
  NetBase.getInstance().send(Number(cmd), type ? record : null, type);
}

function valueOf(text: string): string | number | boolean {
  if (text === 'true' || text === 'false') return text === 'true';
  return /^[1-9]\d*$/.test(text) ? Number(text) : text;
}
