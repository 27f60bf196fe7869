import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { Fights } from '#ui/instance/Fights';
import { RobotFight } from '#ui/instance/RobotFight';
import { ElementEditer } from '#world/units/ElementEditer';
import { leadsParty } from '#world/upperFeatures';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** Fight of a party in a dungeon. Robots fill free places, and the leader's client controls them. */
export abstract class PartyFight extends RobotFight {
  readonly panels = [ScreenId.IN_DEFENSE_FUBEN, ScreenId.IN_FUBEN_REWARD];
  fubenRewards: readonly ItemVO[] = [];

  abstract askForDamage(): void;

  protected override get leads(): boolean {
    return leadsParty();
  }

  protected showPanels(rewards: readonly ItemCount[] = [], text: string, picture: string): void {
    this.setRewards(rewards);
    singleton(Fights).showPanel(ScreenId.IN_DEFENSE_FUBEN, this);
    singleton(Fights).showPanel(ScreenId.IN_FUBEN_REWARD, this, text, picture);
    this.switchRobots(false);
  }

  setRewards(rewards: readonly ItemCount[]): void {
    const items = singleton(GoodsConfigParse).getItemsByArr(rewards);
    this.fubenRewards = items.filter((item) => item !== undefined);
  }

  @d_interest(Events.PLAYERS_LEFT)
  protected changeTeamLeader({ data: guids }: GameEvent<readonly number[]>): void {
    const leader = singleton(ChallengeFubenProxy).playList2[0]?.id;
    if (leader !== undefined && guids.includes(leader)) this.updateLearder(leader);
  }

  /** Replaces the leader if it has left while the map was opening. */
  @d_interest(Events.FUBEN_COUNTDOWN_CLOSED)
  protected missLeader(): void {
    const leader = singleton(ChallengeFubenProxy).playList2[0]?.id;
    if (leader !== undefined && !isStillThere(leader)) this.updateLearder(leader);
  }

  /** Makes the next player the leader, like the server does. */
  private updateLearder(leftId: number): void {
    const party = singleton(ChallengeFubenProxy);
    const players = [...party.playList2];
    const heir = players.findIndex(
      ({ id, isRobot }) => id !== leftId && !isRobot && isStillThere(id),
    );
    if (heir < 0) return;
    [players[0], players[heir]] = [players[heir]!, players[0]!];
    party.playList2 = players;
    if (this.leads) this.switchRobots(true);
  }
}

/** Returns whether a member is still present. */
const isStillThere = (id: number): boolean =>
  id === Core.hero!.id || singleton(ElementEditer).playerList.has(id);
