import { escapeMarkup } from '#engine/text/markup';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { HongBaoEntryDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { EnvelopeState } from '#tables/shop/envelopes';
import { type Envelope, RedEnvelopeModel, shareOfHero } from './RedEnvelopeModel';

const TAKEN = 4284;
const TOO_LATE = 4283;
const LUCKIEST = UBB.color('【运气王】', '#00cc00');

/** Popup with the hero's share of an envelope and the shares of others. */
export class RedEnvelopeOpenedMediator extends screen('redenvelope', 'RedEnvelopeOpened', {
  hasMaskShape: true,
}) {
  private takers: readonly HongBaoEntryDTO[] = [];
  private luckiest: HongBaoEntryDTO | undefined;

  override afterAllReady(): void {
    this.skin.m_list.itemRenderer = (index, row) => {
      const taker = this.takers[index]!;
      const name = escapeMarkup(getRealName(taker.roleName));
      row.m_txtName.text = taker === this.luckiest ? name + LUCKIEST : name;
      row.m_txtMoney.text = taker.money;
    };
  }

  override awake(): void {
    const { openId } = singleton(RedEnvelopeModel);
    const envelope = openId === undefined ? undefined : singleton(RedEnvelopeModel).getDto(openId);
    if (envelope) this.show(envelope);
    else Global.callLater(this.close, 0, this);
  }

  override sleep(): void {
    singleton(RedEnvelopeModel).openId = undefined;
  }

  private show({ list = [], state, sex, roleName, desc, ...sums }: Envelope): void {
    const { skin } = this;
    const own = shareOfHero(list);
    this.takers = list;
    // The luckiest player is known only when all shares are taken.
    this.luckiest = state === EnvelopeState.EMPTY ? findLuckiest(list) : undefined;
    skin.m_head.url = getResUrl(getRoleHeadUrl(1, sex, roleName));
    skin.m_txtName.text = getRealName(roleName);
    skin.m_txtDesc.text = desc;
    skin.m_txtProgress.text = CodeUtil.getMsg(TAKEN, sums.count, sums.total);
    skin.m_txtTotal.text = sums.totalMoney ?? 0;
    skin.m_gOwn.visible = own !== undefined;
    skin.m_gOwn.m_txtOwnMoney.text = own?.money ?? '';
    skin.m_txtStatus.visible = own === undefined;
    skin.m_txtStatus.text = CodeUtil.getMsg(TOO_LATE);
    skin.m_list.count = list.length;
  }
}

/** Returns the player with the largest share, the first of equal ones. */
const findLuckiest = (takers: readonly HongBaoEntryDTO[]): HongBaoEntryDTO | undefined =>
  takers.length === 0
    ? undefined
    : takers.reduce((best, each) => (each.money > best.money ? each : best));
