import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ChatDTO,
  PlayerCall_C2S_Msg,
  PlayerCall_S2C_Msg,
  PlayerChatContent_S2C_Msg,
  PlayerChatCount_S2C_Msg,
  PlayerNotice_S2C_Msg,
  PlayerNotice2_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { getRealName } from '#framework/text/getRealName';
import { calledToBoss } from '#pve/boss/calledToBoss';
import { $DD } from '#tables/DD';
import type { NoticeCfg } from '#tables/texts/NoticeCfg';
import { calledToWar } from '../campwar/calledToWar';
import { FriendModel } from '../friends/FriendModel';
import { Channel, ChatProxy, type NoticeVO } from './ChatProxy';
import { writeNotice } from './writeNotice';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CHAT]: ChatService;
  }
}

const CallType = { WAR: 1, MULTI_BOSS: 2 } as const;
/**
 * `announceType` of announcements that appear in the chat's list. All others run through the bar on the main screen.
 */
const TO_LIST = 3;
/** Id of the announcement of a won prize. The winner's own client delays it until the draw has shown the prize. */
const RESULT_NOTICE = 11;
const RESULT_MS = 5000;
/**
 * Number of a friend's latest messages among which the client looks for one that the server has sent again after a
 * login.
 */
const MAX_REPEATED = 3;

const broadcast = (text: string): void =>
  mediatorExec(ScreenId.LABA, true, 'showNotice', true, text);

/**
 * Returns whether the hero itself has called its camp to a fight. The calls of other players arrive in the same
 * message.
 */
const isOwnCall = ({ code, originatorName }: PlayerCall_S2C_Msg): boolean =>
  !code?.ok || originatorName === Core.hero?.name;

interface OwnLine {
  type: number;
  msg: string;
  targetId: number;
  refused(): void;
  /** Whether the connection was lost after the chat message was sent. */
  isCut: boolean;
}

export class ChatService extends Service {
  /** The player's last chat message, until the server confirms it. */
  private unanswered: OwnLine | undefined;

  override onRegister(): void {
    super.onRegister();
    this.onReply(1351, this.playerChatContent_S2C);
    this.onReply(1352, this.playerNotice_S2C);
    this.onReply(1353, this.playerChatCount_S2C);
    this.onReply(1357, this.playerNotice2_S2C);
    this.onReply(1358, this.playerCall_S2C, isOwnCall);
  }

  // ---- chat messages

  /** Sends a chat message to a channel or a player. Returns false if it was not sent. */
  playerChatContent_C2S(
    type: number,
    msg: string,
    targetId = 0,
    refused = (): void => {},
  ): boolean {
    const before = this.unanswered;
    this.unanswered = { type, msg, targetId, refused, isCut: false };
    const isSent = this.send(1351, { type, msg, targetId });
    if (!isSent) this.unanswered = before;
    return isSent;
  }

  playerChatCount_C2S(): void {
    this.send(1353);
  }

  /** Sends a developer command. */
  gmCommand_C2S(text: string): boolean {
    return this.send(1356, { text });
  }

  private playerChatContent_S2C({ data }: NetData<PlayerChatContent_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      this.unanswered?.refused();
      this.unanswered = undefined;
    } else if (data.chatDTO) {
      // After a login, the server repeats private messages that may have been lost.
      const isRepeated = (data.code?.param?.length ?? 0) > 0;
      if (isRepeated && this.isKnown(data.type!, data.chatDTO)) return;
      if (data.chatDTO.guid === Core.hero?.id) this.unanswered = undefined;
      this.playerChatMsg(data.type!, data.chatDTO);
    }
  }

  /**
   * Returns whether the chat already contains a message that the server has sent again after a login. A message of the
   * player's own is new only if the connection was lost before the server confirmed it.
   */
  private isKnown(channel: number, { guid, msg, targetId }: ChatDTO): boolean {
    if (guid !== Core.hero?.id) {
      const lines = singleton(ChatProxy).linesOf(channel);
      const latest = lines.filter((line) => line.guid === guid).slice(-MAX_REPEATED);
      return latest.some((line) => line.msg === msg);
    }
    const { unanswered } = this;
    return !unanswered?.isCut || unanswered.msg !== msg || unanswered.targetId !== targetId;
  }

  @d_interest(Events.SOCKET_CLOSED)
  protected lineLost(): void {
    if (this.unanswered) this.unanswered.isCut = true;
  }

  /**
   * After a reconnect, finds out whether the player's unconfirmed message has reached its channel: the server's count
   * of today's messages is higher then.
   */
  private settle(counts: Partial<Record<number, number>>): void {
    if (!this.unanswered?.isCut) return;
    const { type, msg, refused } = this.unanswered;
    this.unanswered = undefined;
    const { id: guid, name, vipLevel, gender: sex, level, camp: tribeId } = Core.hero!;
    const before = singleton(ChatProxy).chatCountData[type] ?? 0;
    if ((counts[type] ?? 0) <= before) refused();
    else this.playerChatMsg(type, { guid, name, vipLevel, sex, level, tribeId, msg });
  }

  /** Stores a chat message, and informs the screens that show messages. Ignores blocked players. */
  playerChatMsg(channel: number, line: ChatDTO): void {
    const friends = singleton(FriendModel);
    if (friends.blackDic[line.guid]) return;
    const chat = singleton(ChatProxy);
    const isOwn = line.guid === Core.hero?.id;
    const isFromHere = channel === Channel.SERVER || channel === Channel.CAMP;
    chat.addLine(channel, isFromHere ? { ...line, name: getRealName(line.name) } : line);
    if (!isOwn) chat.newMsgCount++;
    if (channel === Channel.PRIVATE && !isOwn) {
      friends.markUnread(line.guid);
      dispatch(Events.FRIEND_LIST_CHANGED);
    }
    dispatch(Events.CHAT_MESSAGE_ADDED);
  }

  private playerChatCount_S2C({ data }: NetData<PlayerChatCount_S2C_Msg>): void {
    const counts = {
      [Channel.CROSS_SERVER]: data.kuafuCount,
      [Channel.SERVER]: data.benfuCount,
      [Channel.CAMP]: data.zongmenCount,
    };
    this.settle(counts);
    singleton(ChatProxy).chatCountData = counts;
    dispatch(Events.CHAT_COUNTS_CHANGED);
  }

  // ---- announcements

  private playerNotice_S2C({ data }: NetData<PlayerNotice_S2C_Msg>): void {
    const { id = 0, notice: noticeArr = [] } = data;
    const row = $DD.Notice[id];
    if (!row) return;
    const notice = { id, noticeArr, notice: writeNotice(row, noticeArr) };
    const isOwnResult = id === RESULT_NOTICE && noticeArr[0] === Core.hero?.name;
    // Each call needs its own function, because the clock keeps one entry per function.
    if (isOwnResult) Global.callLater(() => this.layerNotice(notice, row), RESULT_MS);
    else this.layerNotice(notice, row);
  }

  /** Shows an announcement in the chat's list, in the bar on the main screen or in both, as its table row says. */
  layerNotice(notice: NoticeVO, { chatType, announceType }: NoticeCfg): void {
    if (chatType > 0) {
      singleton(ChatProxy).addNotice(notice);
      dispatch(Events.CHAT_NOTICE_ADDED);
    }
    if (announceType > 0) broadcast(notice.notice);
  }

  private playerNotice2_S2C({ data }: NetData<PlayerNotice2_S2C_Msg>): void {
    const { type, notice, needlevel = 0 } = data;
    const isForOthers = platformFlags().hasOwnSupport && notice.includes('客服QQ');
    if (isForOthers || needlevel > (Core.hero?.level ?? 0)) return;
    if (type !== TO_LIST) {
      broadcast(notice);
      return;
    }
    const chat = singleton(ChatProxy);
    chat.addNotice({ id: 0, notice });
    chat.newMsgCount++;
    dispatch(Events.CHAT_NOTICE_ADDED);
  }

  // ---- calls to a fight

  /** Calls the members of the camp to a fight. */
  playerCall_C2S(request: PlayerCall_C2S_Msg): void {
    this.ask(1358, request);
  }

  /** Handles a call to a fight, which may come from the hero itself. */
  private playerCall_S2C({ data }: NetData<PlayerCall_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type, fubenID = 0, originatorName = '' } = data;
    if (type === CallType.WAR) calledToWar(originatorName);
    if (type === CallType.MULTI_BOSS) calledToBoss(fubenID, originatorName);
  }
}
