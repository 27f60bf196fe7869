import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import type { LoginCreate_C2S_Msg } from '#framework/net/messages.generated';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { drawName } from '#framework/text/drawName';
import { UBB } from '#framework/text/UBB';
import { WordFilter } from '#framework/text/WordFilter';
import { CountDownUtils } from '#framework/time/CountDownUtils';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { LONGEST_NAME } from '#tables/role/longestName';
import { AniRender } from '#world/render/AniRender';
import { advertId } from '../host/miniGameHost';
import type { LoginService } from '../login/LoginService';
import { coverStage } from '../start/coverStage';
import { HttpStep } from '../start/HttpStep';
import { FirstScene } from './FirstScene';
import { firstGender } from './firstRole';
import { RoleFigure } from './RoleFigure';

const PATIENCE_MS = 30_000;
const LIGHT_MS = 2000;
const FIGURE_SCALE = 1.5;
/** On phones that are more than `ratio` times as high as wide, the role is enlarged by `scale`. */
const LONG = { ratio: 1.9, scale: 1.2 };
/**
 * Distance from the top of the background picture to the stone circle on which the role stands, as a share of the
 * picture's height.
 */
const STANDPOINT = 0.65;
/** Height of the controls at the bottom of the screen. */
const CONTROLS_HEIGHT = 370;
const BAD_NAME = '角色名称不合法';
/** Characters allowed in names. The input also accepts an underscore, to show that it is wrong. */
const allowed = /^[0-9A-Za-z\u4e00-\u9fa5]*$/;
const untypable = /[^\w\u4e00-\u9fa5]/g;

/** Creation of a new player's role. If the player does nothing for a while, the shown role is created. */
export class CreateRoleMediator extends screen('createrole', 'CreateRole') {
  @d_dependProxy(ServiceId.LOGIN) login!: LoginService;

  private readonly figure = new RoleFigure();
  private readonly firstScene = new FirstScene();
  private countDown: CountDownUtils | undefined;
  /** Request to create the role, until the server answers. */
  private request: LoginCreate_C2S_Msg | undefined;
  private effect = 0;

  override afterAllReady(): void {
    const { skin } = this;
    skin.m_tab.on('change', () => this.showRole());
    skin.m_btnMale.icon = portrait(0);
    skin.m_btnFemale.icon = portrait(1);
    skin.m_btnCreate.onClick(() => this.create());
    skin.m_btnRandom.onClick(() => this.drawName());
    skin.m_btnBack.onClick(goBack);
    skin.m_txtName.maxLength = LONGEST_NAME;
    skin.m_txtName.on('change', () => this.filterName());
    skin.m_txtName.on('focus', () => skin.m_txtName.display.select());
    skin.on('tap', () => this.startCountDown());
  }

  override awake(): void {
    const { m_btnBack, m_tab, m_txtTips } = this.skin;
    Global.callLater(this.lightUp, LIGHT_MS, this);
    m_tab.index = firstGender;
    this.showRole();
    toggle(ScreenId.SERVER, -1);
    // After a reconnection, `awake` is called again while the old countdown is still running.
    this.endCountDown();
    this.countDown = CountDownUtils.get();
    const s = `${UBB.color('{0}秒', '#c6480a')}后自动进入游戏`;
    this.countDown.setParams(this.createUnasked, this, m_txtTips, { s });
    this.startCountDown();
    HttpStep.send(19);
    m_btnBack.visible = !Core.isAutoSelectServer;
  }

  override sleep(): void {
    this.endCountDown();
    Global.clearCallLater(this.lightUp, this);
    AniRender.recycleByGuid(this.effect);
    this.figure.hide();
    this.firstScene.stop();
    this.request = undefined;
  }

  /** Highlights the button that creates the role, after the player has had time to look at the screen. */
  private lightUp(): void {
    AniRender.recycleByGuid(this.effect);
    const { width, height, display: parent } = this.skin.m_btnCreate;
    const place = { parent, x: width / 2, y: height / 2 };
    this.effect = AniRender.getAni('startgame', { ...place, play: true, loop: -1 })?.guid ?? 0;
  }

  /**
   * Places the role on the stone circle of the picture. In wide windows, the circle moves up to stay above the
   * controls.
   */
  override onPanelSizeChanged(width: number, height: number): void {
    const { m_bg, m_roleContainer } = this.skin;
    coverStage(m_bg, width, height + resizeMgr.offsetY, resizeMgr.offsetY);
    const circle = m_bg.height * STANDPOINT;
    const foot = Math.min(m_bg.y + circle, height - CONTROLS_HEIGHT);
    m_bg.y = foot - circle;
    m_roleContainer.y = foot;
    m_roleContainer.scale = height / width > LONG.ratio ? LONG.scale : 1;
  }

  /** 0 for a man, 1 for a woman. */
  private get gender(): number {
    return this.skin.m_tab.index;
  }

  private showRole(): void {
    const { gender } = this;
    this.figure.show(this.skin.m_roleContainer.display, { gender }, FIGURE_SCALE);
    this.firstScene.fetchFor(gender);
    this.drawName();
  }

  private drawName(): void {
    this.skin.m_txtName.text = drawName(this.gender);
  }

  private filterName(): void {
    const { m_txtName } = this.skin;
    m_txtName.text = m_txtName.text.replace(untypable, '');
    // Restart the countdown here, because taps on a phone's keyboard don't reach the screen.
    this.startCountDown();
  }

  private startCountDown(): void {
    if (!this.countDown) return;
    this.skin.m_txtTips.visible = true;
    this.countDown.startTick(PATIENCE_MS);
  }

  private endCountDown(): void {
    this.skin.m_txtTips.visible = false;
    this.countDown?.recycle();
    this.countDown = undefined;
  }

  /**
   * Creates the role after the countdown. If something prevents it, such as a missing consent, the countdown waits for
   * an action of the player.
   */
  private createUnasked(): void {
    this.skin.m_txtTips.visible = false;
    this.create();
  }

  private create(): void {
    const name = this.skin.m_txtName.text;
    if (!allowed.test(name)) showClientTips(BAD_NAME);
    else if (!name) {
      this.drawName();
      showClientTips(BAD_NAME);
    } else if (WordFilter.checkWord(name)) {
      this.startCountDown();
      showClientTips(BAD_NAME);
    } else if (!this.skin.m_checkBox.selected) showClientTips('请同意用户协议');
    else this.send(name);
  }

  private send(name: string): void {
    if (this.request) return;
    const { uid, pid } = Core.externalParams!;
    const account = { userId: uid, pid, serverId: Core.serverVO!.id };
    const role = { name, job: '1', gender: this.gender, camp: '0' };
    this.request = { ...account, ...role, weixinadinfo: advertId, userType: 0 };
    // Stop the countdown. If the server refuses the name, the countdown would use an incomplete one while the player
    // types.
    this.endCountDown();
    // Stop loading files ahead, because the story needs the whole connection from now on.
    this.firstScene.stop();
    this.ask();
  }

  /**
   * Sends the request to create the role. Called again after a reconnection, in case the server has not received the
   * first one.
   */
  @d_interest(Events.ROLE_LIST_RECEIVED)
  ask(): void {
    if (this.request && Core.isCurServerNewPlayer) this.login.loginCreate_C2S(this.request);
  }

  /** Lets the player try again after the server has refused to create the role, or return to the server selection. */
  @d_interest(Events.ROLE_CREATE_FAILED)
  refused(): void {
    this.request = undefined;
    this.skin.m_btnBack.visible = true;
  }
}

const portrait = (gender: number): string => getResUrl(`f/NA1${gender}.png`);

function goBack(): void {
  Core.isAutoSelectServer = false;
  Core.socket!.cancelReconnect();
  Core.socket!.close();
  toggle(ScreenId.SERVER, 1);
}
