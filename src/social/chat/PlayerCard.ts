import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ChatDTO } from '#framework/net/messages.generated';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { showClientTips } from '#framework/tips/SystemTips';
import { CampDB } from '#tables/camp/CampDB';
import { FriendModel } from '../friends/FriendModel';
import { showHead } from './showLine';

const BELOW = 100;

/** Card of the player who wrote a chat message, with buttons for friendship and private chat. Any tap closes it. */
export class PlayerCard {
  private line: ChatDTO | undefined;

  constructor(private readonly skin: Live<'chat', 'ChatPlayer'>) {
    const { m_btn1, m_btn2, m_btn3 } = skin;
    m_btn1.grayed = true;
    m_btn1.onClick(() => showClientTips('功能暂未开放'));
    m_btn2.onClick(this.changeFriendship, this);
    m_btn3.onClick(() => this.friends?.friendsAddBlackList_C2S(this.line!.guid));
  }

  private get friends() {
    return getProxySync(ServiceId.FRIEND);
  }

  private get isFriend(): boolean {
    return singleton(FriendModel).friendDic[this.line!.guid] !== undefined;
  }

  /** Opens the card below a chat message. The card's lower edge is never below `lowest`. */
  open(line: ChatDTO, rowY: number, lowest: number): void {
    const { skin } = this;
    const { level = 1, name, tribeId } = line;
    this.line = line;
    showHead(skin, line);
    skin.m_txtName.text = name;
    skin.m_txtCamp.text = `宗门：${singleton(CampDB).getCamp(tribeId)?.name ?? '无'}`;
    skin.m_txtLevel.text = `等级：${level}`;
    skin.m_btn2.title = this.isFriend ? '删除好友' : '加为好友';
    skin.y = Math.min(rowY + BELOW, lowest - skin.height);
    skin.visible = true;
    // The listener starts in the next frame, because the tap that opened the card is still being handled.
    Global.callLater(this.listen, 0, this);
  }

  private listen(): void {
    resizeMgr.stage.on('tap', this.close, this);
  }

  close(): void {
    Global.clearCallLater(this.listen, this);
    resizeMgr.stage.off('tap', this.close, this);
    this.skin.visible = false;
  }

  private changeFriendship(): void {
    const { guid } = this.line!;
    if (this.isFriend) this.friends?.friendsDelete_C2S(guid);
    else this.friends?.friendsOneKeyApply_C2S([guid]);
  }
}
