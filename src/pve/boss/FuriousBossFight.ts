import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { BuffDTO, HpDTO } from '#framework/net/messages.generated';
import { showServerTips } from '#framework/tips/SystemTips';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import type { VipBossCfg } from '#tables/boss/VipBossCfg';
import type { Fight } from '#ui/instance/Fight';
import { FightController } from '#world/units/FightController';
import { furyOf, passedMarks } from './fury';

const SHIELD_RISES = 2654;

/** Fight against a boss that becomes furious, and raises a shield that the player has to break. */
export abstract class FuriousBossFight implements Fight {
  abstract readonly mapType: number;
  readonly hasChest = true;
  readonly panels = [ScreenId.QTE];
  /** Indexes of the health thresholds below which the boss has already fallen */
  private readonly passed = new Set<string>();

  constructor(private readonly boss: PersonalBOSSCfg | VipBossCfg | undefined) {}

  abstract exit(): void;

  begin(): void {
    toggle(ScreenId.BOSS_FACE, 1);
  }

  @d_interest(Events.UNIT_HP_CHANGED)
  protected updateHp({ data: { guid, curHp } }: GameEvent<HpDTO>): void {
    const marks = this.boss?.blood;
    const monster = singleton(FightController).getEntity(guid)?.monsterCfg;
    if (!marks || !monster) return;
    if (curHp <= 0) {
      toggle(ScreenId.QTE, -1);
      return;
    }
    const ratio = curHp / monster.hp;
    for (const mark of passedMarks(marks, ratio)) this.passed.add(mark);
    const fury = furyOf(marks, this.passed.size, ratio);
    mediatorExec(ScreenId.BOSS_FACE, false, 'updateNuqi', false, fury);
  }

  @d_interest(Events.BUFFS_ADDED)
  protected podun({ data: buffs }: GameEvent<readonly BuffDTO[]>): void {
    if (!this.hasShield(buffs)) return;
    showServerTips(SHIELD_RISES);
    toggle(ScreenId.QTE, 1);
  }

  @d_interest(Events.BUFFS_REMOVED)
  protected hidePodun({ data: buffs }: GameEvent<readonly BuffDTO[]>): void {
    if (this.hasShield(buffs)) toggle(ScreenId.QTE, -1);
  }

  private hasShield(buffs: readonly BuffDTO[]): boolean {
    const shield = this.boss?.shield;
    return shield !== undefined && buffs.some(({ templateId }) => templateId === Number(shield));
  }
}
