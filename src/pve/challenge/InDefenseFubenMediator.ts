import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { TeamPlayerDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { MapType } from '#tables/map/MapType';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { fold, letFold } from '#ui/instance/folding';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { DefenseFight } from './DefenseFight';
import type { PartyFight } from './PartyFight';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.IN_DEFENSE_FUBEN]: InDefenseFubenMediator;
  }
}

/**
 * Boosts that players can use for the defended unit: a shield, healing and a stronger defence. Each has a text that
 * explains it.
 */
const buffs = [
  { id: 1, description: 2840 },
  { id: 2, description: 2841 },
  { id: 3, description: 2842 },
] as const;
const TIPS_MS = 3000;
/** Milliseconds before the arrival of a wave at which a banner announces it */
const WARNING_MS = 5000;

/** Panel above a party's fight: damage of the members, and in a defence also the waves of monsters and the boosts. */
export class InDefenseFubenMediator extends screen('indefensefuben', 'InDefenseFuben', {
  includeIn: [MapType.DEFENSE, MapType.TEAM_DUNGEON],
}) {
  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  private fight: PartyFight | undefined;

  private get isDefense(): boolean {
    return this.fight instanceof DefenseFight;
  }

  override afterAllReady(): void {
    const { m_playList, m_buffList } = this.skin;
    m_playList.itemRenderer = (index, item) => {
      const { id, name, level, gender } = this.party.playList2[index]!;
      item.m_head.url = getResUrl(getRoleHeadUrl(level, gender, name));
      item.m_txtName.text = getRealName(name);
      item.m_txtZdl.text = `伤害：${this.party.playerDamageList.get(id)?.key ?? ''}`;
    };
    m_buffList.itemRenderer = (index, item) => {
      const { id } = buffs[index]!;
      const count = this.party.buffData[id] ?? 0;
      const wait = this.party.buffCdTime - DateUtils.serverTime;
      item.m_icon.url = getResUrl(`p/challengefuben/buff${id}.png`);
      item.m_icon.enabled = wait <= 0 && count > 0;
      item.m_txtNum.text = String(count);
      item.m_txtTime.text = wait > 0 ? String(Math.trunc(wait / 1000)) : '';
    };
    m_buffList.onItemTap((index) => this.useBuff(index));
    letFold(this.skin);
  }

  override awake(): void {
    fold(this.skin, false);
    this.skin.m_buffTips.visible = false;
  }

  showData(fight: PartyFight): void {
    this.fight = fight;
    this.skin.m_buffSp.visible = this.isDefense;
    this.skin.m_playList.count = this.party.playList2.length;
    timerUtil.add(500, this.tick, this);
    this.tick();
  }

  override sleep(): void {
    timerUtil.remove(500, this.tick, this);
    Global.clearCallLater(this.hideTips, this);
    this.fight = undefined;
  }

  override eachSecond(): void {
    this.fight?.askForDamage();
  }

  private tick(): void {
    const left = this.party.overTimer - DateUtils.serverTime;
    if (left > 0) this.skin.m_txtTime.text = formatCountDownTime(left);
    this.skin.m_boci.visible = this.isDefense && this.announceWave();
    if (this.isDefense) this.skin.m_buffList.count = buffs.length;
  }

  /** Announces a new wave, or the next one shortly before it comes. Returns whether there is one to announce. */
  private announceWave(): boolean {
    const { curBoci, nextBociTime, bociTishiTime } = this.party;
    const { m_txtBoci, m_txtTime2 } = this.skin.m_boci;
    const now = DateUtils.serverTime;
    const left = nextBociTime - now;
    const isNew = now < bociTishiTime;
    m_txtBoci.text = String(isNew ? curBoci : curBoci + 1);
    m_txtTime2.text = isNew || curBoci === 0 ? '' : `${Math.trunc(left / 1000)}秒`;
    return isNew || (left > 0 && left <= WARNING_MS);
  }

  // ---- damage of the party's members

  @d_interest(Events.DEFENSE_DAMAGE_CHANGED)
  protected showDamages(): void {
    this.skin.m_playList.refresh();
  }

  @d_interest(Events.TEAM_DUNGEON_DAMAGE_CHANGED)
  protected showBest(): void {
    this.showDamages();
    dispatch(Events.INSTANCE_STAGE_TEXT, getRealName(this.findBest()?.name ?? ''));
  }

  private findBest(): TeamPlayerDTO | undefined {
    let best: TeamPlayerDTO | undefined;
    let most = 0;
    for (const player of this.party.playList2) {
      const damage = this.party.playerDamageList.get(player.id)?.key ?? 0;
      if (damage > most) [best, most] = [player, damage];
    }
    return best;
  }

  // ---- waves and boosts of a defence

  @d_interest(Events.DEFENSE_WAVE_CHANGED)
  protected waveComes(): void {
    dispatch(Events.INSTANCE_STAGE_TEXT, `第${this.party.curBoci}波`);
  }

  @d_interest(Events.DEFENSE_BUFFS_CHANGED)
  protected buffsChanged(): void {
    this.tick();
  }

  private useBuff(index: number): void {
    const { id, description } = buffs[index]!;
    const { buffData, buffCdTime } = this.party;
    Global.clearCallLater(this.hideTips, this);
    if ((buffData[id] ?? 0) > 0 && buffCdTime <= DateUtils.serverTime) {
      this.hideTips();
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenUseBuff_C2S(id);
      return;
    }
    const { m_buffTips, m_buffSp, m_buffList } = this.skin;
    m_buffTips.m_txtName.text = $DD.Buff[id]!.name;
    m_buffTips.m_txtBuffDesc.text = CodeUtil.getMsg(description);
    m_buffTips.y = m_buffSp.y + (m_buffList.itemAt(index)?.y ?? 0);
    m_buffTips.visible = true;
    Global.callLater(this.hideTips, TIPS_MS, this);
  }

  private hideTips(): void {
    this.skin.m_buffTips.visible = false;
  }
}
