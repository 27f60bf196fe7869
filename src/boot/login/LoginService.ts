import { resources } from '#engine/files/resources';
import { FrameSteps } from '#framework/clock/FrameSteps';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec, on, once, toggle } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { reloadPage } from '#framework/core/reloadPage';
import { ScreenId } from '#framework/core/ScreenId';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { traceRelease } from '#framework/log/log';
import type {
  GameAnnouncement_S2C_Msg,
  LoginCreate_C2S_Msg,
  LoginCreate_S2C_Msg,
  LoginGetList_C2S_Msg,
  LoginGetList_S2C_Msg,
  LoginHeartbeat_S2C_Msg,
  LoginRole_C2S_Msg,
  LoginRole_S2C_Msg,
  LoginRoleKicked_S2C_Msg,
  RoleDTO,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DataParser } from '#tables/DataParser';
import { HeroVO } from '#world/HeroVO';
import { advertId, getLaunchChannelID } from '../host/miniGameHost';
import { PlatformInterface } from '../host/PlatformInterface';
import { dataReport, RoleAction } from '../host/partnerApp';
import { retryUntilDone } from '../start/files';
import { HttpStep } from '../start/HttpStep';
import { plainText } from '../start/serverList';
import { runSteps } from '../steps';
import { afterLoginSteps } from './afterLogin';
import { openMainScreen } from './openMainScreen';
import { type RequestStep, senders } from './requests';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.LOGIN]: LoginService;
  }
}

/** Interval of heartbeats in milliseconds if the server sends no interval, and the shortest one that it can set. */
const HEARTBEAT = 30_000;
const SHORTEST_HEARTBEAT = 1000;
/**
 * Minimum time between two equal requests of the login: none, because they have to be repeated at once after a
 * reconnection.
 */
const UNLIMITED = 0;

/** Login to the game server: the account's role, the hero's login, and the requests after it. */
export class LoginService extends Service {
  /** Role for the next login. */
  todoLoginRoleDTO: RoleDTO | undefined;
  /** Whether the hero had already logged in before its last login, as after a reconnection. */
  isRelogin = false;
  private hasAnnounced = false;
  private readonly additions = new FrameSteps();

  override onRegister(): void {
    super.onRegister();
    this.onReply(1001, this.loginGetList_S2C);
    this.onReply(1002, this.loginCreate_S2C);
    this.onReply(1003, this.loginRole_S2C);
    this.onReply(1004, this.loginRoleKicked_S2C);
    this.onReply(1005, this.loginHeartbeat_S2C);
    this.onReply(1006, this.gameAnnouncement_S2C);
    // Check the connection when the app resumes, because it may have been lost while the phone slept.
    on(Events.APP_RESUMED, this.heartBeat, this);
  }

  // ---- the account's role

  loginGetList_C2S(request: LoginGetList_C2S_Msg): void {
    this.send(1001, request, UNLIMITED);
  }

  private loginGetList_S2C({ data }: NetData<LoginGetList_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      dispatch(Events.RECONNECT_GIVEN_UP);
      return;
    }
    traceRelease('loginGetList_S2C');
    if (Core.isLogin && data.roleDTO?.id !== this.todoLoginRoleDTO!.id) {
      reloadPage();
      return;
    }
    HttpStep.send(17);
    this.heartBeat();
    Core.serverInfoVO = new ServerInfoVO().decode(data.serverInfoDTO ?? {});
    Core.isCurServerNewPlayer = !data.roleDTO;
    if (data.roleDTO) {
      this.takeRole(data.roleDTO);
      if (!Core.isPveScene) PlatformInterface.reportRoleInfo(1);
      if (Core.isLogin && !Core.isReopenedServerLogin) {
        this.loadCompletedAllResourceTodoLogin();
        return;
      }
    }
    dispatch(Events.ROLE_LIST_RECEIVED);
  }

  /** Creates a role. After a refusal, the player can try another name at once. */
  loginCreate_C2S(request: LoginCreate_C2S_Msg): void {
    this.send(1002, request, 0);
  }

  private loginCreate_S2C({ data }: NetData<LoginCreate_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.roleDTO) {
      dispatch(Events.ROLE_CREATE_FAILED);
      return;
    }
    this.takeRole(data.roleDTO);
    PlatformInterface.reportRoleInfo(2);
    dispatch(Events.ROLE_CREATED);
    dataReport(RoleAction.CREATED);
  }

  private takeRole(role: RoleDTO): void {
    this.todoLoginRoleDTO = role;
    Core.hero ??= new HeroVO();
    Core.hero.takeRole(role);
  }

  // ---- the login of the role

  /** Logs in the role when all files for the hero have loaded. */
  loadCompletedAllResourceTodoLogin(): void {
    const { id } = this.todoLoginRoleDTO!;
    traceRelease('start send login', id);
    HttpStep.send(25);
    this.loginRole_C2S({ roleId: id, weixinadinfo: advertId });
    getLaunchChannelID();
    if (platformFlags().needReportLogin) globalThis.platform!.other.reportRoleCreate(0);
  }

  loginRole_C2S(request: LoginRole_C2S_Msg): void {
    this.send(1003, request, UNLIMITED);
  }

  private loginRole_S2C({ data }: NetData<LoginRole_S2C_Msg>): void {
    traceRelease('loginRole_S2C');
    if (!this.checkSuccess(data)) {
      dispatch(Events.RECONNECT_GIVEN_UP);
      return;
    }
    if (!this.todoLoginRoleDTO) return;
    this.takeRole(this.todoLoginRoleDTO);
    PlatformInterface.reportRoleInfo(3);
    this.loginAfter();
    dataReport(RoleAction.LOGIN);
  }

  private loginAfter(): void {
    const { isLogin, isReopenedServerLogin } = Core;
    if (!isLogin) runSteps('firstLogin');
    this.additions.start([...senders(this.additionSteps()), () => this.additionsAsked()]);
    if (!isLogin || isReopenedServerLogin) {
      if (Core.currentMap) openMainScreen();
      else once(Events.MAP_ENTERED, openMainScreen);
    }
    if (isReopenedServerLogin) toggle(ScreenId.SERVER, -1);
    dispatch(Events.LOGIN_COMPLETED);
    this.isRelogin = isLogin;
    Core.isLogin = true;
    Core.isReopenedServerLogin = false;
  }

  /**
   * Returns the requests after a login. Messages may have been lost before a reconnection, so everything is requested
   * again, except for the announcement, which would open a second time.
   */
  private additionSteps(): RequestStep[] {
    const steps = afterLoginSteps(Core.hero!);
    return this.hasAnnounced ? steps.filter(([service]) => service !== this.name) : steps;
  }

  private additionsAsked(): void {
    loadRunningCfgs();
    if (this.isRelogin) dispatch(Events.RELOGIN_DATA_READY);
  }

  // ---- the connection

  private loginRoleKicked_S2C({ data }: NetData<LoginRoleKicked_S2C_Msg>): void {
    const socket = Core.socket!;
    socket.isServerKickouted = true;
    socket.serverKickCode = data.code?.code ?? 0;
    socket.showLoginAtOtherClient();
  }

  heartBeat(): void {
    Global.clearCallLater(this.heartBeat, this);
    this.loginHeartbeat_C2S();
  }

  loginHeartbeat_C2S(): void {
    if (this.send(1005, undefined, UNLIMITED)) Core.socket?.expectAnswer();
  }

  private loginHeartbeat_S2C({ data }: NetData<LoginHeartbeat_S2C_Msg>): void {
    const interval = (this.checkSuccess(data, false) && data.interval) || HEARTBEAT;
    Global.callLater(this.heartBeat, Math.max(interval, SHORTEST_HEARTBEAT), this);
  }

  // ---- announcements

  gameAnnouncement_C2S(): void {
    this.send(1006);
  }

  private gameAnnouncement_S2C({ data }: NetData<GameAnnouncement_S2C_Msg>): void {
    this.hasAnnounced = true;
    if (!data.content || Core.hero!.level < data.level) return;
    mediatorExec(ScreenId.GAME_CONTENT, false, 'updateContent', true, plainText(data.content));
  }
}

/**
 * Loads the tables that are not needed at the start. The game works without them for a while, so the player sees no
 * error.
 */
async function loadRunningCfgs(): Promise<void> {
  const parser = singleton(DataParser);
  if (parser.isFinished) return;
  await retryUntilDone('running', () => loadResource('running'));
  parser.forRunning('running');
}

function loadResource(name: string): Promise<void> {
  return new Promise((resolve, reject) => {
    resources.getResAsync(name, (value) => (value ? resolve() : reject(new Error(name))));
  });
}
