import { escapeMarkup } from '#engine/text/markup';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ChatDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { UBB } from '#framework/text/UBB';
import { Channel, ChatProxy, LONGEST_LINE } from '../chat/ChatProxy';
import type { ChatService } from '../chat/ChatService';
import { EmoticonPicker } from '../chat/EmoticonPicker';
import { sayFrom } from '../chat/sayFrom';
import { isOwnLine, showLine } from '../chat/showLine';
import { TalkList } from '../chat/TalkList';
import { FriendModel } from './FriendModel';

const NAME_COLOUR = '#7cc8ff';

/** Private chat of the player with a friend. */
export class PrivateChatMediator extends screen('privatechat', 'PrivateChat') {
  @d_dependProxy(ServiceId.CHAT) chat!: ChatService;
  private lines!: TalkList<ChatDTO, Live<'privatechat', 'ChatItem'>>;
  private picker!: EmoticonPicker;
  private partner = 0;

  override afterAllReady(): void {
    const { m_chatList, m_txtInput, m_btnSend, m_btnBiaoqing, m_expression } = this.skin;
    this.lines = new TalkList(
      m_chatList,
      (row, line) => showLine(row, line, 'privatechat'),
      isOwnLine,
    );
    this.picker = new EmoticonPicker(m_expression, m_btnBiaoqing, m_txtInput);
    m_txtInput.maxLength = LONGEST_LINE;
    m_btnSend.onClick(this.send, this);
  }

  override awake(): void {
    const { id = 0, name = '' } = singleton(FriendModel).chatTarget ?? {};
    const shown = UBB.color(escapeMarkup(`【${getRealName(name)}】`), NAME_COLOUR);
    // Clears an unfinished text, because it was meant for another friend.
    if (id !== this.partner) this.skin.m_txtInput.text = '';
    this.partner = id;
    this.skin.m_txtTitle.text = `与${shown}的聊天`;
    this.lines.open(this.talk);
    this.markRead();
  }

  /** Marks all messages that arrived while the chat was open as read. */
  override sleep(): void {
    this.picker.toggle(false);
    this.markRead();
  }

  private get talk(): ChatDTO[] {
    const { partner } = this;
    const lines = singleton(ChatProxy).linesOf(Channel.PRIVATE);
    return lines.filter(({ guid, targetId }) => guid === partner || targetId === partner);
  }

  private markRead(): void {
    if (singleton(FriendModel).markRead(this.partner)) dispatch(Events.PRIVATE_CHAT_READ);
  }

  @d_interest(Events.CHAT_MESSAGE_ADDED)
  protected messageAdded(): void {
    this.lines.update(this.talk);
  }

  private send(): void {
    const { m_txtInput } = this.skin;
    if (m_txtInput.text !== '') sayFrom(m_txtInput, this.chat, Channel.PRIVATE, this.partner);
  }
}
