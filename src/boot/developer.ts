/**
 * Tools for developers while `npm start` serves the page. `game('@ level 30')` in the browser's console runs a command, as
 * the same line does in the chat, and `game('@ help')` lists all commands. With `?log` in the address, the console shows
 * each message between client and server.
 */
import { Command } from '#framework/console/Command';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { AsyncPanel } from '#framework/modules/AsyncPanel';
import { isShown } from '#framework/modules/isShown';
import type { Mediator } from '#framework/modules/Mediator';
import { messageLine } from '#framework/net/messageLine';
import type { GmCommand_S2C_Msg } from '#framework/net/messages.generated';
import { NetBase } from '#framework/net/NetBase';
import type { NetData } from '#framework/net/NetData';
import { replyType, requestType } from '#framework/net/PBMsgDict';
import { upperLayers } from '#framework/upperLayers';
import { FunctionOpenModel } from '#ui/unlocking/FunctionOpenModel';

const GM_COMMAND = 1356;

function game(line: string): void {
  if (Command.knows(line)) Command.doCommand(line);
  else askServer(line);
}

function askServer(line: string): void {
  const net = NetBase.getInstance();
  if (!net) throw new Error('The game has no server yet.');
  net.regRecieveMSGRef(GM_COMMAND, replyType(GM_COMMAND));
  net.register(GM_COMMAND, showAnswer);
  net.send(GM_COMMAND, { text: line }, requestType(GM_COMMAND), 0);
}

function showAnswer({ data }: NetData<GmCommand_S2C_Msg>): void {
  if (data.text) console.log(data.text);
}

/** Paths of all screen classes and layouts. */
const files = Object.keys(import.meta.glob(['/src/**/*Me*ator*.ts', '/src/**/*.layout.ts']));
const pathOf = (name: string) => files.find((file) => file.endsWith(`/${name}.ts`))?.slice(1);

/** Prints the files of each open screen: "ScreenId.BAG = 5  src/ui/bag/BagMediator.ts  src/ui/bag/bag.layout.ts". */
function listScreens(): void {
  for (const [name, id] of Object.entries(ScreenId)) {
    if (!isShown(id)) continue;
    const { constructor, view } = facade.getMediatorSync(id) as Mediator;
    const { uiPkgName } = view as AsyncPanel;
    console.log(
      `ScreenId.${name} = ${id}  ${pathOf(constructor.name)}  ${pathOf(`${uiPkgName}.layout`)}`,
    );
  }
}

Command.isOpenToAll = true;
Command.regCommands('page', {
  help: {
    help: 'List all commands',
    run() {
      console.log(Command.list('@').join('\n'));
      askServer('@ help');
    },
  },
  screens: { help: 'List the open screens with their files', run: listScreens },
  unlock: {
    help: 'Unlock all features until the page reloads',
    run() {
      upperLayers.checkModuleOpenByPanelID = () => true;
      singleton(FunctionOpenModel).checkFunctionIsOpen = () => true;
    },
  },
});
if (new URLSearchParams(location.search).has('log')) {
  NetBase.watch = (...message) => {
    const line = messageLine(...message);
    if (line) console.log(line);
  };
}
Object.assign(globalThis, { game });
