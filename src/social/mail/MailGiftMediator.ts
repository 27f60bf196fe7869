import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { MailDTO } from '#framework/net/messages.generated';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import { hasGoods, isNew, MailModel } from './MailModel';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MAIL_GIFT]: MailGiftMediator;
  }
}

/** Milliseconds until the list has created the slots for the items, which can then be filled. */
const LAYOUT_MS = 100;

/** Popup with one mail and its attached items. */
export class MailGiftMediator extends screen('mailgift', 'MailGift', { hasMaskShape: true }) {
  private mail: MailDTO | undefined;
  private goods: (ItemVO | undefined)[] = [];

  override afterAllReady(): void {
    const { m_list, m_btnOk } = this.skin;
    m_list.itemRenderer = (_, slot) => {
      slot.m_got.visible = !isNew(this.mail!);
    };
    m_btnOk.onClick(() => singleton(MailModel).getAllMailReward(this.mail!.mailId));
  }

  showMail(mail: MailDTO): void {
    const { m_txtTitle, m_txtContent, m_list, m_btnOk, m_done } = this.skin;
    this.mail = mail;
    this.goods = singleton(GoodsConfigParse).getItemsByItemDTOs(mail.itemDTO);
    m_txtTitle.text = mail.title ?? '';
    m_txtContent.text = mail.content ?? '';
    m_btnOk.visible = isNew(mail);
    m_btnOk.title = hasGoods(mail) ? '领取' : '知道了';
    m_done.visible = !isNew(mail) && hasGoods(mail);
    m_list.count = this.goods.length;
    Global.callLater(this.fill, LAYOUT_MS, this);
  }

  /** Marks a mail without items as read, however the player has closed it. */
  override sleep(): void {
    const model = singleton(MailModel);
    const mail = model.mailDTO.find(({ mailId }) => mailId === this.mail?.mailId);
    if (mail && isNew(mail) && !hasGoods(mail)) model.getAllMailReward(mail.mailId);
  }

  private fill(): void {
    if (!this.view.stage) return;
    for (const [index, item] of this.goods.entries()) {
      const slot = this.skin.m_list.itemAt(index);
      if (slot) updateItemSlot(item, slot);
    }
  }

  @d_interest(Events.MAIL_LIST_CHANGED)
  protected mailsChanged(): void {
    const mail = singleton(MailModel).mailDTO.find(({ mailId }) => mailId === this.mail?.mailId);
    // Closes the popup only if this mail has expired or was claimed, because the event is also sent for other mails.
    if (!mail || isNew(mail) !== this.skin.m_btnOk.visible) this.close();
  }
}
