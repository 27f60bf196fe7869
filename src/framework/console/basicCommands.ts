import { mediatorExec, toggle } from '../core/Facade';
import { ScreenId } from '../core/ScreenId';
import { NetBase } from '../net/NetBase';

/** What developers can do without any feature's help. */
export const basicCommands = {
  open: (id: string) => toggle(Number(id)),
  qte: () => toggle(ScreenId.QTE, 1),
  openshop: () => toggle(ScreenId.SHOP, 1),
  jiehun: () => toggle(ScreenId.MARRIAGE, 1),
  zdl: (from: string, to: string) =>
    mediatorExec(ScreenId.ZDL_UP, false, 'showZdlup', true, Number(from), Number(to)),
  duihua: (id: string) =>
    mediatorExec(ScreenId.DIALOGUE, false, 'startDialogue', true, Number(id), true),
  send,
};

/** "@ send 1601 goodsId 5 Mall_Buy_C2S_Msg": a command, keys with their values, the name of the message. */
function send(cmd: string, ...tokens: string[]): void {
  const type = tokens.pop();
  const record: Record<string, unknown> = {};
  for (let i = 0; i + 1 < tokens.length; i += 2) record[tokens[i]!] = valueOf(tokens[i + 1]!);
  NetBase.getInstance().send(Number(cmd), type ? record : null, type);
}

function valueOf(text: string): string | number | boolean {
  if (text === 'true' || text === 'false') return text === 'true';
  return /^[1-9]\d*$/.test(text) ? Number(text) : text;
}
