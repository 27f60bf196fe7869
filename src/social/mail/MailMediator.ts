import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { getBagIsFull } from '#ui/bag/getBagIsFull';
import { hasGoods, isGift, isNew, MailModel } from './MailModel';

/** Screen with all mails, those with items to claim first. */
export class MailMediator extends screen('mail', 'Mail') {
  private get model(): MailModel {
    return singleton(MailModel);
  }

  override afterAllReady(): void {
    const { m_list, m_btn_get, m_btn_delet } = this.skin;
    m_list.itemRenderer = (index, row) => {
      const mail = this.model.mailDTO[index]!;
      row.m_gift.page = isGift(mail) ? 'waiting' : hasGoods(mail) ? 'claimed' : 'none';
      row.m_m1.visible = isNew(mail);
      row.m_m2.visible = !isNew(mail);
      row.m_txtTitle.text = mail.title ?? '';
      row.m_txtTime.text = DateUtils.getFormatTime(mail.addTime ?? 0, 'yyyy-MM-dd HH:mm:ss');
    };
    m_list.onItemTap((index) => {
      mediatorExec(ScreenId.MAIL_GIFT, true, 'showMail', true, this.model.mailDTO[index]!);
    });
    m_list.onPartTap('m_btnClaim', (index) => {
      if (!getBagIsFull(true)) this.model.getAllMailReward(this.model.mailDTO[index]!.mailId);
    });
    m_btn_get.onClick(() => this.model.getAllMailReward());
    m_btn_delet.onClick(() => this.model.deleteAllMailReward());
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.MAIL_LIST_CHANGED)
  protected refresh(): void {
    const { length } = this.model.mailDTO;
    this.skin.m_list.count = length;
    this.skin.m_txtEmpty.visible = length === 0;
  }
}
