import { Global } from '../clock/Global';
import { timerUtil } from '../clock/timerUtil';
import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';
import { platformFlags } from '../core/platform';
import { reloadPage } from '../core/reloadPage';
import { traceRelease } from '../log/log';
import { CodeUtil } from '../tips/CodeUtil';
import { upperLayers } from '../upperLayers';
import { NetBase } from './NetBase';

const MAX_TRIES = 20;
const COUNTDOWN_STEPS = 2;
const STEP_MS = 1000;
/** Seconds without an expected answer after which the connection counts as lost. */
const MAX_SILENT_SECONDS = 10;

/** The connection to the game server. After a loss it is restored automatically, up to a number of attempts. */
export class WSNet extends NetBase {
  hostUrl = '';
  ws: WebSocket | null = null;
  /**
   * Whether the server has disconnected the player on purpose. The game then doesn't reconnect, and reloads once the
   * player confirms the message.
   */
  isServerKickouted = false;
  serverKickCode = 0;
  /**
   * Seconds for which the client has been waiting for an answer, or undefined if it expects none. Time in which the
   * phone slept doesn't count.
   */
  private silence: number | undefined;
  private tryTimes = 1;
  private countDown = COUNTDOWN_STEPS;

  get contented(): boolean {
    return this.ws?.readyState === WebSocket.OPEN;
  }

  setUrl(url: string): void {
    this.hostUrl = url;
  }

  connect(retry = false): void {
    if (this.isServerKickouted) {
      this.close();
      return;
    }
    if (retry && this.countTry()) return;
    if (this.ws || !this.hostUrl) return;
    traceRelease('connect ==== create');
    try {
      this.open();
    } catch (error) {
      traceRelease(`connect___try error${(error as Error).message}`);
      this.onError();
    }
  }

  /**
   * Starts to expect a message. Without one, the connection counts as lost after a while, because not every loss is
   * reported.
   */
  expectAnswer(): void {
    this.silence ??= 0;
  }

  override decodeBytes(bytes: Uint8Array): void {
    this.silence = undefined;
    super.decodeBytes(bytes);
  }

  /** Closes the connection. Forgets the socket first, so that its late events are ignored. */
  close(): void {
    const { ws } = this;
    timerUtil.remove(STEP_MS, this.listen, this);
    this.forgetReplies();
    if (!ws) return;
    this.ws = null;
    ws.onopen = ws.onclose = ws.onerror = ws.onmessage = null;
    ws.close();
  }

  /** Stops the countdown to the next attempt to reconnect, because the player chooses another server. */
  cancelReconnect(): void {
    Global.clearCallLater(this.showRecontect, this);
    Global.clearCallLater(this.recontect, this);
  }

  recontect(): void {
    this.close();
    if (this.isServerKickouted) {
      Global.clearCallLater(this.showRecontect, this);
      this.showLoginAtOtherClient();
      return;
    }
    traceRelease('2秒后尝试重链');
    this.countDown = COUNTDOWN_STEPS;
    this.showRecontect();
  }

  showLoginAtOtherClient(): void {
    const text = this.serverKickCode > 0 ? CodeUtil.getMsg(this.serverKickCode) : '';
    upperLayers.showAlert({
      message: text && text !== '0' ? text : '断开连接',
      okLabel: '确定',
      showNo: false,
      callback: this.leaveKick,
      thisObj: this,
    });
  }

  protected write(frame: Uint8Array): boolean {
    if (!this.ws) return false;
    if (!this.contented) {
      traceRelease('网络失去链接，尝试重连中');
      return false;
    }
    this.ws.send(frame as Uint8Array<ArrayBuffer>);
    return true;
  }

  private open(): void {
    const ws = new WebSocket(this.hostUrl);
    this.ws = ws;
    this.silence = 0;
    timerUtil.add(STEP_MS, this.listen, this);
    ws.binaryType = 'arraybuffer';
    ws.onopen = () => this.onOpen();
    ws.onclose = () => this.onClose();
    ws.onerror = () => this.onError();
    ws.onmessage = ({ data }) => this.decodeBytes(new Uint8Array(data));
  }

  /** Checks once a second whether the connection is lost. */
  private listen(): void {
    if (this.silence === undefined || ++this.silence <= MAX_SILENT_SECONDS) return;
    traceRelease('连接没有回应');
    this.onClose();
  }

  /** Counts an attempt to reconnect. Returns whether the maximum number is exceeded. */
  private countTry(): boolean {
    this.tryTimes++;
    const { iswx, isqq } = platformFlags();
    if (iswx || isqq || this.tryTimes <= MAX_TRIES) return false;
    this.alertReload();
    return true;
  }

  private alertReload(): void {
    this.tryTimes = 1;
    this.close();
    dispatch(Events.RECONNECT_GIVEN_UP);
  }

  private onOpen(): void {
    this.silence = 0;
    upperLayers.hideAlert();
    traceRelease('onOpen____和服务器建立网络连接');
    dispatch(Events.SOCKET_CONNECTED);
    this.cancelReconnect();
    this.tryTimes = 1;
  }

  private onClose(): void {
    traceRelease('连接被关闭了');
    dispatch(Events.SOCKET_CLOSED);
    this.recontect();
  }

  private onError(): void {
    traceRelease('net onError ----- ');
    dispatch(Events.SOCKET_ERROR);
    // Dispatch this event after errors, too, because some listeners only handle closed connections.
    dispatch(Events.SOCKET_CLOSED);
    this.recontect();
  }

  /** Counts down to the next attempt to connect, which comes three seconds after the loss. */
  private showRecontect(): void {
    if (this.isServerKickouted) return;
    if (this.countDown-- >= 0) {
      Global.callLater(this.showRecontect, STEP_MS, this);
      return;
    }
    upperLayers.showAlert({ message: '网络链接状态已断开，正重连中......', showNo: false });
    this.connect(true);
  }

  private leaveKick(): void {
    this.isServerKickouted = false;
    this.serverKickCode = 0;
    reloadPage();
  }
}
