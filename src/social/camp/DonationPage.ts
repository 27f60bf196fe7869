import type { Live } from '#engine/ui/ui';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import { DonationKind } from '#tables/camp/DonateCfg';
import type { DonateRewardsCfg } from '#tables/camp/DonateRewardsCfg';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Badge } from '#ui/badges/badges';
import { updateItemSlot } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import { CampModel } from './CampModel';

type Skin = Live<'camplobby', 'CampLobby'>;

const ENOUGH = 0x0b8802;
const TOO_LITTLE = 0x4a2e0f;

/** Page with the donations of the hero to its camp and the gifts for them. */
export class DonationPage implements Page {
  readonly badges = [Badge.CAMP_DONATE_REWARD];
  private readonly rewards = singleton(CampDB).getRewards();

  constructor(private readonly skin: Skin) {
    const { m_rewardlist, m_btn_jb, m_btn_yb } = skin;
    m_rewardlist.itemRenderer = (index, card) => showReward(card, this.rewards[index]!);
    m_rewardlist.onPartTap('m_btn_ok', (index) => {
      const { id: rewardId } = this.rewards[index]!;
      getProxySync(ServiceId.TRIBE)?.tribeDonateReward_C2S({ rewardId });
    });
    m_btn_jb.onClick(() => singleton(CampModel).juanxian(DonationKind.COINS));
    m_btn_yb.onClick(() => singleton(CampModel).juanxian(DonationKind.DIAMONDS));
  }

  show(): void {
    const { m_rewardlist, m_btn_jb, m_jb, m_yb } = this.skin;
    const model = singleton(CampModel);
    const coins = singleton(CampDB).getDonateInfo(DonationKind.COINS)!;
    m_rewardlist.count = this.rewards.length;
    showGains(m_jb, DonationKind.COINS, coins.getPrice(1)[1]);
    showGains(m_yb, DonationKind.DIAMONDS, model.getDiamondCount());
    m_btn_jb.title = `捐献(${model.coinDonationsLeft}/${coins.limit})`;
    m_btn_jb.enabled = model.coinDonationsLeft > 0;
    m_btn_jb.isShowRedPoint(model.coinSteak());
  }
}

function showGains(card: Skin['m_jb'], kind: number, price: number): void {
  const { fame, contribution } = singleton(CampDB).getDonateInfo(kind)!;
  card.m_txtFame.text = `+${fame}`;
  card.m_txtContribution.text = `+${contribution}`;
  card.m_txtPrice.text = formatCNNumber(price);
}

function showReward(card: Live<'camplobby', 'CampDonateItem'>, row: DonateRewardsCfg): void {
  const { donateValue, rewardIds, rewardSteak } = singleton(CampModel);
  const isClaimed = rewardIds.includes(row.id);
  const isReady = rewardSteak.call(singleton(CampModel), row.id);
  const [item] = singleton(GoodsConfigParse).getItemsByStr(row.rewards);
  updateItemSlot(item, card.m_slot);
  card.m_txtProgress.text = `${formatCNNumber(donateValue)}/${row.price}`;
  card.m_txtProgress.color = isClaimed || isReady ? ENOUGH : TOO_LITTLE;
  card.m_geted.visible = isClaimed;
  card.m_btn_ok.visible = isReady;
  card.m_btn_ok.isShowRedPoint(isReady);
  card.m_txt_tip.visible = !isClaimed && !isReady;
}
