import { resources } from '#engine/files/resources';
import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { ScreenId } from '#framework/core/ScreenId';
import type { ServerGroup, ServerVO } from '#framework/core/ServerVO';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { showClientTips } from '#framework/tips/SystemTips';
import { showAlert } from '#ui/alert/alert';
import { coverStage } from '../start/coverStage';
import { loadingPicture } from '../start/PreLoadUI';
import { requestServerList } from '../start/serverList';
import { FlyingRiders } from './FlyingRiders';
import { lastServer, serverGroups, stateOf, stateTexts } from './serverChoice';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SERVER]: ServerMediator;
  }
}

const BUSY = '服务器繁忙，请稍后重试';
/** Position of the logo from the top, as on the boot page and the loading screen, so that it doesn't jump. */
const LOGO_Y = 30;
/**
 * Distribution channel on which the user agreement is not accepted in advance: players have to tick its box themselves.
 */
const UNTICKED_CHANNEL = 7104;

/** The start screen, which shows the chosen game server and starts the game there. */
export class ServerMediator extends screen('server', 'Server') {
  private userAgree = true;
  private isEntering = false;
  /** Whether the player has tapped the start button before it was ready. */
  private isStartAsked = false;
  /** Tabs of the server list. */
  private groups: ServerGroup[] = [];
  private shownGroup: ServerVO[] = [];
  private readonly texts = new Map<string, string>();
  private riders: FlyingRiders | undefined;

  override afterAllReady(): void {
    const { skin } = this;
    this.riders = new FlyingRiders(skin.m_loadBg);
    skin.m_btnStart.onClick(() => this.start());
    skin.m_info.onClick(() => this.openList());
    skin.m_list.m_btnClose.onClick(() => this.showServerInfo());
    skin.m_noticeCloseBtn.onClick(() => this.closeNotice());
    const { m_checkBtn, m_infoBtn, m_privacyBtn } = skin.m_infoBar;
    m_checkBtn.on('change', () => {
      this.userAgree = m_checkBtn.selected;
    });
    m_infoBtn.onClick(() => this.showText('agreement', '用户协议'));
    m_privacyBtn.onClick(() => this.showText('privacy', '隐私协议'));
    if (globalThis.platform!.vqChannelId === UNTICKED_CHANNEL) {
      m_checkBtn.selected = false;
      this.userAgree = false;
    }
    this.prepareLists();
  }

  override awake(): void {
    dispatch(Events.LOADING_SCREEN_AWAKE);
    this.skin.m_loadBg.url = loadingPicture();
    this.riders!.show();
    this.playEntry();
    // If there is a socket, the player has returned to this screen. Check it before `fill`, which may create one.
    const isBack = Core.socket !== undefined;
    this.fill();
    if (isBack) this.askAgain();
  }

  override sleep(): void {
    this.groups = [];
    this.riders!.hide();
    this.skin.m_entry.stop();
    this.skin.m_btnStart.m_stamp.stop();
  }

  /**
   * Plays the opening animation. Until it ends, taps are ignored, but a tap on the start button takes effect
   * afterwards.
   */
  private playEntry(): void {
    const { m_info, m_infoBar, m_entry, m_btnStart } = this.skin;
    this.isEntering = true;
    this.isStartAsked = m_info.touchable = m_infoBar.touchable = false;
    m_entry.play();
    m_btnStart.m_stamp.play(() => {
      this.isEntering = false;
      m_info.touchable = m_infoBar.touchable = true;
      if (this.isStartAsked) this.start();
    });
  }

  override onPanelSizeChanged(width: number, height: number): void {
    const { offsetY } = resizeMgr;
    coverStage(this.skin.m_loadBg, width, height + offsetY, offsetY);
    this.skin.m_logo.y = LOGO_Y - offsetY;
  }

  // ---- the chosen server

  /** Selects the server that the player used last. Connects at once if a new player has no choice. */
  private fill(): void {
    Core.serverVO = lastServer();
    this.showServerInfo();
    dispatch(Events.SERVER_PANEL_SHOWN);
    if (Core.isAutoSelectServer && !this.isClosed) dispatch(Events.SERVER_SELECTED);
  }

  private get isClosed(): boolean {
    return Core.serverVO?.inMaintenance === 1;
  }

  /**
   * Requests the server list again, because servers may have closed or opened. From then on, the client never connects
   * without a tap.
   */
  private async askAgain(): Promise<void> {
    const chosen = Core.serverVO;
    await requestServerList();
    Core.isAutoSelectServer = false;
    // The player may have chosen a server or left the screen before the reply arrived.
    if (Core.serverVO !== chosen || !this.view.stage || this.skin.m_list.visible) return;
    Core.serverVO = lastServer();
    this.showServerInfo();
  }

  showServerInfo(): void {
    const { m_info, m_list, m_bg2 } = this.skin;
    const { serverVO } = Core;
    m_list.visible = false;
    m_bg2.visible = false;
    m_info.m_txtName.text = serverVO?.name ?? BUSY;
    m_info.m_txtStatus.text = serverVO ? stateTexts[stateOf(serverVO)] : '';
    m_info.m_status.visible = serverVO !== undefined;
    m_info.m_status.m_state.page = serverVO && stateOf(serverVO);
    m_info.m_isNew.visible = serverVO?.isNew === 1;
  }

  private async start(): Promise<void> {
    if (this.isEntering) this.isStartAsked = true;
    else if (!this.userAgree) {
      const message = '请先同意【用户协议和隐私协议】';
      showAlert({ message, title: '提  示', okLabel: '确认', showNo: false });
    } else if (!Core.serverVO) {
      const notice = await requestServerList();
      this.fill();
      if (notice) this.showNotice(notice);
      if (!Core.serverVO) showClientTips(BUSY);
    } else if (this.isClosed) {
      showClientTips('维护中');
      await this.askAgain();
    } else dispatch(Events.SERVER_SELECTED);
  }

  // ---- the list of servers

  private prepareLists(): void {
    const { m_listTab, m_listItem } = this.skin.m_list;
    m_listTab.itemRenderer = (index, tab) => {
      tab.title = this.groups[index]!.name;
    };
    m_listTab.onItemTap((index) => this.openGroup(index));
    m_listItem.itemRenderer = (index, row) => showServer(row, this.shownGroup[index]!);
    m_listItem.onItemTap((index) => this.choose(this.shownGroup[index]!));
  }

  private openList(): void {
    const { m_list, m_bg2 } = this.skin;
    this.groups = serverGroups();
    m_list.m_listTab.count = this.groups.length;
    m_list.visible = true;
    m_bg2.visible = true;
    this.openGroup(0);
  }

  private openGroup(index: number): void {
    const { m_listTab, m_listItem } = this.skin.m_list;
    this.shownGroup = this.groups[index]?.data ?? [];
    m_listTab.selectedIndex = index;
    m_listItem.count = this.shownGroup.length;
    m_listItem.scrollTo(0);
  }

  private choose(server: ServerVO): void {
    Core.serverVO = server;
    globalThis.platform!.other.setLocalStorage('lastSvr', server.id);
    this.showServerInfo();
  }

  // ---- notices

  showNotice(text: string, title = '公告'): void {
    const { m_notice, m_noticeTitle, m_noticeContent } = this.skin;
    m_noticeTitle.text = title;
    m_noticeContent.itemRenderer = (_, row) => {
      row.m_txtText.text = text;
    };
    m_noticeContent.count = 1;
    m_noticeContent.scrollTo(0);
    m_notice.visible = true;
  }

  private closeNotice(): void {
    this.skin.m_notice.visible = false;
  }

  /** Shows the user agreement or the privacy policy. If the text can't be loaded, the next tap tries again. */
  private async showText(name: string, title: string): Promise<void> {
    try {
      await resources.loadGroup(name);
      this.texts.set(name, resources.getRes(name)!);
    } catch (error) {
      console.warn(String(error));
    }
    this.showNotice(this.texts.get(name) ?? '', title);
  }
}

function showServer(row: Live<'server', 'ServerItem'>, server: ServerVO): void {
  const state = stateOf(server);
  row.m_txtName.text = server.name;
  row.m_txtState.text = stateTexts[state];
  row.m_txtNew.m_state.page = state;
  row.m_isNew.visible = server.isNew === 1;
}
