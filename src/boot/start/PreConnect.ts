import { Core } from '#framework/core/Core';
import { trace, traceRelease } from '#framework/log/log';
import { WSNet } from '#framework/net/WSNet';

/** Connects to the chosen server. All connections use the same `WSNet`, which closes the previous one. */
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

/**
 * Returns the address of the game server. If there is a gateway, this is the gateway's address, with the game server in
 * its query.
 */
function socketAddress(): string {
  const { ip, port } = Core.serverVO!;
  const { wssHost } = Core.externalParams!;
  return wssHost
    ? `${Core.protocol}://${wssHost}/websocket?host=${ip}:${port}`
    : `ws://${ip}:${port}/websocket`;
}
