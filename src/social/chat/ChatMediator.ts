import type { Live } from '#engine/ui/ui';
import { Command } from '#framework/console/Command';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, proxyExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import type { ChatDTO } from '#framework/net/messages.generated';
import { showClientTips, showServerTips } from '#framework/tips/SystemTips';
import { VIPDB } from '#tables/shop/VIPDB';
import { confirm } from '#ui/alert/confirm';
import { Channel, ChatProxy, LONGEST_LINE, type NoticeVO } from './ChatProxy';
import type { ChatService } from './ChatService';
import { EmoticonPicker } from './EmoticonPicker';
import { PlayerCard } from './PlayerCard';
import { sayFrom } from './sayFrom';
import { isOwnLine, showLine } from './showLine';
import { showNotice } from './showNotice';
import { TalkList } from './TalkList';

const UNLIMITED = -1;
const TOO_FEW_DIAMONDS = 1002;
/**
 * Id of the question before a paid message. The game stores under it that the player does not want to be asked again.
 */
const PAID_LINE_ALERT = 8;
const NONE = -1;
const EnvelopePage = { WORLD: 0, CAMP: 1 };

/** Chat screen with all channels and the announcements of the server. */
export class ChatMediator extends screen('chat', 'Chat') {
  @d_dependProxy(ServiceId.CHAT) chat!: ChatService;
  private lines!: TalkList<ChatDTO, Live<'chat', 'ChatItem'>>;
  private notices!: TalkList<NoticeVO, Live<'chat', 'ChatNotice'>>;
  private picker!: EmoticonPicker;
  private card!: PlayerCard;

  private get channel(): number {
    return this.skin.m_tab.index + 1;
  }

  override afterAllReady(): void {
    const { skin } = this;
    const { m_chatList, m_txtInput, m_btnRedEnvelope } = skin;
    this.lines = new TalkList(m_chatList, (row, line) => showLine(row, line), isOwnLine);
    this.notices = new TalkList(skin.m_noticeList, showNotice);
    this.card = new PlayerCard(skin.m_playerInfo);
    this.picker = new EmoticonPicker(skin.m_expression, skin.m_btnBiaoqing, m_txtInput);
    m_txtInput.maxLength = LONGEST_LINE;
    m_chatList.onPartTap('m_head', (index, row) => this.openCard(index, row));
    for (const part of ['m_bubble', 'm_hongbao'] as const) {
      m_chatList.onPartTap(part, (index) => this.openEnvelope(index));
    }
    skin.m_btnSend.onClick(this.send, this);
    m_btnRedEnvelope.onClick(this.openEnvelopes, this);
    m_btnRedEnvelope.visible = facade.hasMediator(ScreenId.RED_ENVELOPE);
    skin.m_tab.on('change', this.turnTab, this);
  }

  override awake(): void {
    const { lastMsgType = Channel.PRIVATE } = singleton(ChatProxy);
    const channel = lastMsgType === Channel.PRIVATE ? Channel.SERVER : lastMsgType;
    this.skin.m_tab.index = NONE;
    this.skin.m_tab.index = channel - 1;
  }

  /** After a reconnect, the same channel stays open, so that an unfinished text is not sent to another one. */
  override reconnected(): void {
    this.showCount();
  }

  override sleep(): void {
    this.card.close();
    this.picker.toggle(false);
    singleton(ChatProxy).newMsgCount = 0;
    dispatch(Events.CHAT_UNREAD_CLEARED);
  }

  private turnTab(): void {
    const { channel, skin } = this;
    const { noticeMsgs } = singleton(ChatProxy);
    if (skin.m_tab.index === NONE) return;
    this.card.close();
    this.picker.toggle(false);
    if (channel === Channel.NOTICES) {
      this.notices.open(noticeMsgs);
      skin.m_txtEmpty.visible = false;
      return;
    }
    skin.m_channelIcon.url = `ui://chat/itemicon${channel}`;
    const lines = singleton(ChatProxy).linesOf(channel);
    this.lines.open(lines);
    skin.m_txtEmpty.visible = lines.length === 0;
    this.showCount();
  }

  @d_interest(Events.CHAT_MESSAGE_ADDED)
  protected messageAdded(): void {
    const lines = singleton(ChatProxy).linesOf(this.channel);
    if (this.channel === Channel.NOTICES || lines.length === 0) return;
    this.lines.update(lines);
    this.skin.m_txtEmpty.visible = false;
  }

  @d_interest(Events.CHAT_NOTICE_ADDED)
  protected noticeAdded(): void {
    if (this.channel === Channel.NOTICES) this.notices.update(singleton(ChatProxy).noticeMsgs);
  }

  // ---- writing a message

  private get limit(): number {
    return singleton(VIPDB).getMaxChatCount(this.channel) ?? 0;
  }

  private get left(): number {
    return this.limit - (singleton(ChatProxy).chatCountData[this.channel] ?? 0);
  }

  @d_interest(Events.CHAT_COUNTS_CHANGED)
  protected showCount(): void {
    const { m_btnSend, m_txtNum } = this.skin;
    const isLimited = this.limit !== UNLIMITED;
    // Leading spaces leave room for the number of messages left today, which is in front of the label.
    m_btnSend.title = isLimited ? '      发送' : '发送';
    m_txtNum.text = isLimited ? Math.max(0, this.left) : '';
  }

  private send(): void {
    const { channel } = this;
    const { text } = this.skin.m_txtInput;
    if (channel === Channel.NOTICES || text === '') return;
    if (channel === Channel.CAMP && Core.hero!.camp === '0') {
      showClientTips('加入宗门后才可以使用宗门聊天');
    } else if (Command.doCommand(text)) {
      if (this.chat.gmCommand_C2S(text)) this.skin.m_txtInput.text = '';
    } else if (this.left > 0 || this.limit === UNLIMITED) this.say(channel);
    else this.sayForMoney(channel);
  }

  private say(channel: number): void {
    sayFrom(this.skin.m_txtInput, this.chat, channel);
  }

  private sayForMoney(channel: number): void {
    const cost = singleton(VIPDB).getChatCost(channel) ?? 0;
    const say = () => {
      if (Core.hero!.diamond >= cost) this.say(channel);
      else showServerTips(TOO_FEW_DIAMONDS);
    };
    confirm(`今天聊天次数已达上限，是否花费${cost}元宝聊天`, say, { alertDefine: PAID_LINE_ALERT });
  }

  // ---- received messages

  private openCard(index: number, row: Live<'chat', 'ChatItem'>): void {
    const line = this.lines.at(index);
    const { y, height, pane } = this.skin.m_chatList;
    if (!isOwnLine(line)) this.card.open(line, y + pane.contentY + row.y, y + height);
  }

  private openEnvelope(index: number): void {
    const { hongbaoID = 0 } = this.lines.at(index);
    if (hongbaoID > 0) proxyExec(ServiceId.RED_ENVELOPE, 'openRedEnvelopeById', hongbaoID);
  }

  private openEnvelopes(): void {
    const page = this.channel === Channel.CAMP ? EnvelopePage.CAMP : EnvelopePage.WORLD;
    openPanel2(ScreenId.RED_ENVELOPE, 'setTab', page, ScreenId.CHAT);
  }
}
