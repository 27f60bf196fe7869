import { Core } from '#framework/core/Core';
import { trace, traceRelease } from '#framework/log/log';
import { WSNet } from '#framework/net/WSNet';

/** Connects to the chosen server. The socket is made once and leaves the server before. */
export class PreConnect {
  constructor() {
    traceRelease('create pre connect');
    Core.externalParams!.wssHost = globalThis.platform!.wssHost;
    Core.socket ??= new WSNet();
    const url = socketAddress();
    trace(url);
    const { socket } = Core;
    socket.cancelReconnect();
    socket.close();
    socket.setUrl(url);
    socket.connect();
  }
}

/** Behind a gateway the query names the game server. */
function socketAddress(): string {
  const { ip, port } = Core.serverVO!;
  const { wssHost } = Core.externalParams!;
  return wssHost
    ? `${Core.protocol}://${wssHost}/websocket?host=${ip}:${port}`
    : `ws://${ip}:${port}/websocket`;
}
