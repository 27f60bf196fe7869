import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { MarriageSeekingDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { updateItemSlot } from '#ui/items/itemSlots';
import type { MarriageService } from './MarriageService';
import { showWayTo } from './materials';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MARRIAGE_PROPOSAL]: MarriageProposalMediator;
  }
}

/** Popup for a marriage proposal to another player. */
export class MarriageProposalMediator extends screen('marriage', 'MarriageProposal', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;
  private wish: MarriageSeekingDTO | undefined;

  override afterAllReady(): void {
    this.skin.m_btnProposal.onClick(this.propose, this);
  }

  updateProposal(wish: MarriageSeekingDTO): void {
    this.wish = wish;
    const { level, gender, realname } = Core.hero!;
    const { m_playerIcon1, m_playerIcon2, m_txtName1, m_txtName2, m_list } = this.skin;
    m_playerIcon1.url = getResUrl(getRoleHeadUrl(level, gender));
    m_txtName1.text = realname;
    m_playerIcon2.url = getResUrl(getRoleHeadUrl(wish.level ?? 1, wish.sex ?? 0, wish.name));
    m_txtName2.text = getRealName(wish.name ?? '');
    const { expend1, expend2 } = $DD.Marry[1]!;
    const price = singleton(GoodsConfigParse).getItemsByArr([
      expend1[0]!,
      [Currency.DIAMOND, expend2],
    ]);
    m_list.itemRenderer = (index, slot) => updateItemSlot(price[index], slot);
    m_list.count = price.length;
  }

  /** Sends the proposal. The server checks whether the hero has enough diamonds. */
  private propose(): void {
    const [ring] = $DD.Marry[1]!.expend1;
    if (!purse.canPay(ring!)) showWayTo(ring!);
    else if (this.wish) this.service.marrying_C2S({ targetId: this.wish.id });
  }
}
