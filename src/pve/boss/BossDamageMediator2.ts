import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { EntryDTO5 } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CampCallBossModel } from '#social/campbeast/CampCallBossModel';
import { callCamp } from '#social/chat/callCamp';
import { MarriageProxy } from '#social/marriage/MarriageProxy';
import { bossSettings } from '#tables/boss/bossSettings';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { fold, letFold } from '#ui/instance/folding';
import { BossDamageProxy } from '#world/combat/BossDamageProxy';
import { BossProxy } from './BossProxy';
import { campDamageText, leadingCamp } from './campDamage';
import { MultiBossFight } from './MultiBossFight';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BOSS_DAMAGE_2]: BossDamageMediator2;
  }
}

const CALL_TO_BOSS = 2;

/** Ranking of the players by their damage to a shared boss. */
export class BossDamageMediator2 extends screen('bossdamage2', 'BossDamage2', {
  includeOut: [MapType.FIELD],
}) {
  private fight: Fight | undefined;
  private players: readonly EntryDTO5[] = [];

  override afterAllReady(): void {
    const { m_playList, m_btnZhaohuan } = this.skin;
    m_playList.itemRenderer = (index, row) => {
      const player = this.players[index]!;
      row.m_txtRank.text = String(index + 1);
      row.m_txtName.text = getRealName(player.value2 ?? '');
      row.m_txtDamage.text = `伤害：${damageOf(player)}`;
    };
    letFold(this.skin);
    m_btnZhaohuan.onClick(this.callCamp, this);
  }

  override awake(): void {
    fold(this.skin, false);
    this.skin.m_txtCamp.visible = true;
  }

  override sleep(): void {
    timerUtil.remove(1000, this.tick, this);
  }

  /**
   * Adapts the screen to a fight: the remaining time is visible if there is a limit, and the button that calls the camp
   * for help only against respawning bosses.
   */
  showData(fight: Fight): void {
    const { m_fubenTime, m_btnZhaohuan, m_txtZhaohuan } = this.skin;
    this.fight = fight;
    m_fubenTime.visible = fight.fubenTick !== undefined;
    m_btnZhaohuan.visible = m_txtZhaohuan.visible = fight instanceof MultiBossFight;
    this.showPlayers([]);
    timerUtil.add(1000, this.tick, this);
  }

  private tick(): void {
    const { fight } = this;
    const { m_fubenTime, m_btnZhaohuan, m_txtZhaohuan } = this.skin;
    if (fight?.fubenTick?.(m_fubenTime.m_txtTime, this) === false) {
      timerUtil.remove(1000, this.tick, this);
    }
    if (!(fight instanceof MultiBossFight)) return;
    const { zhaohuanTimer } = singleton(BossProxy);
    const left = (zhaohuanTimer[fight.bossID] ?? 0) - DateUtils.serverTime;
    m_txtZhaohuan.text = left > 0 ? formatCountDownTime(left) : '';
    m_btnZhaohuan.enabled = left <= 0;
  }

  // ---- damage of players and camps

  private showPlayers(players: readonly EntryDTO5[]): void {
    this.players = players;
    this.skin.m_playList.count = players.length;
  }

  private showOwn(players: readonly EntryDTO5[]): void {
    const own = findOwn(players);
    const damages = singleton(BossDamageProxy);
    // Takes the higher of both numbers: the server's also includes the damage from before the hero left and returned.
    damages.selfDamage = Math.max(damages.selfDamage, own ? damageOf(own) : 0);
    if (own && damages.selfDamage > 0) this.selfDamaged();
    else this.skin.m_txtSelf.text = '未上榜';
  }

  @d_interest(Events.MULTI_BOSS_DAMAGE_CHANGED)
  protected multiBossDamaged(): void {
    const { playerList, damageList } = singleton(BossProxy);
    this.showPlayers(playerList);
    // From now on, counts from the number in the list, so that the two do not differ for long.
    const own = findOwn(playerList);
    if (own) {
      singleton(BossDamageProxy).selfDamage = damageOf(own);
      this.selfDamaged();
    }
    this.skin.m_txtCamp.text = campDamageText(damageList);
    dispatch(Events.INSTANCE_STAGE_TEXT, leadingCamp(damageList));
  }

  @d_interest(Events.WORLD_BOSS_DAMAGE_CHANGED)
  protected worldBossDamaged(): void {
    const { playerList, damageList } = singleton(BossProxy);
    this.showPlayers(playerList);
    this.skin.m_txtCamp.text = campDamageText(damageList, afterDot);
    this.showOwn(playerList);
  }

  @d_interest(Events.CAMP_BEAST_DAMAGE_CHANGED)
  protected campBeastDamaged(): void {
    const { playerList } = singleton(CampCallBossModel);
    this.showPlayers(playerList);
    this.skin.m_txtCamp.text = '';
    this.showOwn(playerList);
  }

  /**
   * Shows the damage of a married couple. The list always contains both, so the hero's own damage needs no line below
   * it.
   */
  @d_interest(Events.MARRIAGE_DUNGEON_DAMAGE_CHANGED)
  protected coupleDamaged(): void {
    this.showPlayers(singleton(MarriageProxy).playerList);
    this.skin.m_txtCamp.text = this.skin.m_txtSelf.text = '';
  }

  @d_interest(Events.SELF_BOSS_DAMAGE_CHANGED)
  protected selfDamaged(): void {
    this.skin.m_txtSelf.text = `我的伤害:${singleton(BossDamageProxy).selfDamage}`;
  }

  // ---- calling the camp for help

  private callCamp(): void {
    const { fight } = this;
    if (!(fight instanceof MultiBossFight)) return;
    const { bossID: fubenId } = fight;
    const request = { type: CALL_TO_BOSS, fubenId };
    callCamp(request, bossSettings.callPrice, () => {
      return singleton(BossProxy).zhaohuanTimer[fubenId] ?? 0;
    });
  }
}

const findOwn = (players: readonly EntryDTO5[]): EntryDTO5 | undefined =>
  players.find(({ value }) => value === Core.hero!.id);

/** Returns the damage in an entry of the ranking. Depending on the fight, the server sends it in one of two fields. */
const damageOf = ({ key = 0, value3 }: EntryDTO5): number => value3 || key;

/** Returns the name of a camp without the number and dot that it may begin with. */
const afterDot = (name: string): string => name.slice(name.indexOf('.') + 1);
