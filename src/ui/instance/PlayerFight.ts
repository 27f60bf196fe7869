import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { EntityController } from '#world/units/control/EntityController';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import type { Fight } from './Fight';

/** Base of fights against another player, or a copy of an absent one. Nobody attacks before the countdown is over. */
export abstract class PlayerFight implements Fight {
  abstract readonly mapType: number;
  private isCounting = true;

  begin(): void {
    this.stopHeroAi();
  }

  abstract exit(): void;

  /**
   * Keeps opponents from attacking until the countdown is over. They may arrive later than the hero, whose own arrival
   * sends this event, too.
   */
  @d_interest(Events.PLAYERS_ENTERED)
  protected stopHeroAi(): void {
    if (this.isCounting) letOpponentsAct(false);
  }

  @d_interest(Events.FUBEN_COUNTDOWN_CLOSED)
  protected startHeroAi(): void {
    this.isCounting = false;
    Core.unitEntity?.changeAITick(true);
    letOpponentsAct(true);
  }
}

function letOpponentsAct(isOn: boolean): void {
  for (const guid of singleton(FightController).getDomain(Domain.ARENA_PLAYER).keys()) {
    singleton(EntityController).getEntity(guid)?.changeAITick(isOn);
  }
}
