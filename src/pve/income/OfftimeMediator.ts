import { sineOut } from '#engine/time/ease';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import type { OfflineInCome_S2C_Msg, SetDTO } from '#framework/net/messages.generated';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { withoutNulls } from '#framework/values/lists';
import { accMul } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { VIPDB } from '#tables/shop/VIPDB';
import { flyHome } from '#ui/items/flyingGains';
import { openScreen } from '#ui/main/openScreen';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.OFFTIME]: OfftimeMediator;
  }
}

const Text = { LONG_ABSENCE: 2151, FULL_BAG: 2152 };
const FIRST_CARD = 1;
const SECOND_CARD = 2;
const NO_CAMP = '0';
/**
 * The server sends item counts in pairs of a key and a number, and keys can repeat. Up to this key, all numbers are
 * added up; for higher keys, only the last number counts.
 */
const LAST_SUMMED = 3;

const COINS = '10201:1';
const COUNT_MS = 900;

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** Report of the offline income, and of the privileges that would increase it. */
export class OfftimeMediator extends screen('offtime', 'Offtime', { hasMaskShape: true }) {
  /** Experience, coins and items that the hero has earned. The texts count up to these numbers. */
  private gains = { experience: 0, coins: 0, items: 0 };
  private readonly shown = { share: 0 };

  override afterAllReady(): void {
    const { m_card1, m_card2, m_camp, m_txtBag } = this.skin;
    m_txtBag.text = CodeUtil.getMsg(Text.FULL_BAG);
    m_card1.m_btnGet.onClick(() => openPanel2(ScreenId.VIP_CARD, 'putInFront', FIRST_CARD));
    m_card2.m_btnGet.onClick(() => openPanel2(ScreenId.VIP_CARD, 'putInFront', SECOND_CARD));
    m_camp.m_btnGet.onClick(() =>
      openScreen(Core.hero!.camp === NO_CAMP ? ScreenId.CAMP : ScreenId.CAMP_BOSS),
    );
  }

  showData(income: OfflineInCome_S2C_Msg): void {
    this.showTime(income.time ?? 0);
    this.showGains(income);
    this.showLevels(income);
    this.showBonuses(income);
    this.showVip();
  }

  private showTime(time: number): void {
    const { m_txtHours, m_txtMinutes, m_txtSeconds } = this.skin;
    m_txtHours.text = Math.floor(time / HOUR);
    m_txtMinutes.text = Math.floor((time % HOUR) / MINUTE);
    m_txtSeconds.text = Math.floor((time % MINUTE) / SECOND);
  }

  private showGains(income: OfflineInCome_S2C_Msg): void {
    const { totalExp = 0, totalCoin = 0, beforeExp = 0, beforeCoin = 0, setDTO = [] } = income;
    const { m_txtExpBonus, m_txtCoinBonus } = this.skin;
    const items = countItems(withoutNulls(setDTO));
    this.gains = { experience: beforeExp, coins: beforeCoin, items };
    this.shown.share = 0;
    Global.removeTweens(this.shown);
    Global.getTween(this.shown, { onStep: () => this.count() }).to({ share: 1 }, COUNT_MS, sineOut);
    m_txtExpBonus.text = `+${totalExp - beforeExp}`;
    m_txtCoinBonus.text = `+${totalCoin - beforeCoin}`;
  }

  private count(): void {
    const { m_txtExp, m_txtCoin, m_txtItems } = this.skin;
    const { experience, coins, items } = this.gains;
    const { share } = this.shown;
    m_txtExp.text = `+${Math.round(share * experience)}`;
    m_txtCoin.text = `+${Math.round(share * coins)}`;
    m_txtItems.text = `+${Math.round(share * items)}`;
  }

  /** Lets the coins fly to their counter. */
  override sleep(): void {
    Global.removeTweens(this.shown);
    const coins = this.gains.coins > 0 && singleton(GoodsConfigParse).getItemVOByStr(COINS);
    if (coins) flyHome(coins, this.skin.m_coin);
  }

  private showLevels({ beforeLevel = 0, afterLevel = 0 }: OfflineInCome_S2C_Msg): void {
    const { m_txtLevel, m_arrow, m_txtNewLevel, m_txtRise } = this.skin;
    const rise = afterLevel - beforeLevel;
    m_txtLevel.text = `角色等级 Lv.${beforeLevel}`;
    m_txtNewLevel.text = `Lv.${afterLevel}`;
    m_txtRise.text = rise > 0 ? `提升${rise}级` : '';
    for (const part of [m_arrow, m_txtNewLevel, m_txtRise]) part.visible = rise !== 0;
  }

  /** Shows the two privilege cards and the office in the camp that increase the income, if the game has them. */
  private showBonuses({ cardIds = [], position }: OfflineInCome_S2C_Msg): void {
    const { m_card1, m_card2, m_camp } = this.skin;
    const { PrivilegeCard, Leader } = $DD;
    for (const [id, box] of [
      [FIRST_CARD, m_card1],
      [SECOND_CARD, m_card2],
    ] as const) {
      const card = PrivilegeCard?.[id];
      showBonus(box, card?.max, Number(card?.line), cardIds.includes(id));
    }
    // Without an office that increases the income, the hero sees the bonus of the highest office.
    const held = Leader?.[position ?? 0];
    const office = held?.income ? held : Leader?.[1];
    showBonus(m_camp, office?.name, office?.income, office === held);
  }

  @d_interest(Events.VIP_CHANGED)
  private showVip(): void {
    const [hours] = singleton(VIPDB).getCfg()?.offlineIncome ?? [];
    this.skin.m_txtVip.text = CodeUtil.getMsg(Text.LONG_ABSENCE, hours);
  }
}

function showBonus(
  box: Live<'offtime', 'Bonus'>,
  name: string | undefined,
  share = 0,
  isOwned: boolean,
): void {
  box.visible = name !== undefined;
  box.m_txtName.text = name ?? '';
  box.m_txtShare.text = `+${accMul(100, share)}%`;
  box.m_mark.visible = isOwned;
  box.m_btnGet.visible = !isOwned;
}

function countItems(counts: readonly SetDTO[]): number {
  const last = new Map<number, number>();
  let sum = 0;
  for (const { key, value } of counts) {
    if (Number(key) <= LAST_SUMMED) sum += Number(value);
    else last.set(Number(key), Number(value));
  }
  return sum + (last.get(4) ?? 0) + (last.get(5) ?? 0);
}
