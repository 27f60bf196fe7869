import type { UITextField } from '#engine/ui/UITextField';
import type { ItemVO } from '#tables/items/ItemVO';

/**
 * A fight on a map of its own. To make a new kind:
 *
 * 1. Say what is special about it, in a class or, for the simplest, an object. Nothing else: what it leaves out isn't
 *    offered. Whom units strike there, the breath before the fight and the like stand in `src/world/map/mapRules.ts`.
 *
 *    ```ts
 *    export class CampFight implements Fight {
 *      readonly mapType = MapType.CAMP_DUNGEON;
 *      readonly panels = [ScreenId.CAMP_RANKS]; // close with it
 *
 *      constructor(readonly timeLimit: number) {}
 *
 *      begin(): void {
 *        singleton(Fights).showPanel(ScreenId.CAMP_RANKS);
 *      }
 *      exit(): void {
 *        getProxySync(ServiceId.CAMP)?.campFubenExit_C2S();
 *      }
 *      @d_interest(Events.MONSTERS_ENTERED) // heard from the arrival until the map is left
 *      protected greet(): void { … }
 *    }
 *    ```
 *
 * 2. The service makes it when the server lets the hero in, and asks for it when the server tells of its end. Whether the
 *    map comes before or after the reply, or the line is cut on the way, is the concern of `Fights`.
 *
 *    ```ts
 *    if (this.checkSuccess(data)) singleton(Fights).enter(new CampFight(data.time)); // the reply to the way in
 *    singleton(Fights).showResult(data.win, rewards); // it leads to `exit`, or to `next`
 *    singleton(Fights).find(CampFight)?.takeWave(data.id); // only if the hero is in it, or on its way
 *    ```
 *
 *    The reply to the way out needs no code: the fight ends with its map, also when the line is cut.
 * 3. What other screens read (tries, ranks, waves) stays in the feature's model. The fight has what only it needs.
 *
 * The server's side is `soloFight`, or an `InstancePlan`. Tests make a fight and call it, or enter it and `goTo` its map.
 */
export interface Fight {
  readonly mapType: number;
  /** Milliseconds between the arrival on the map and the start of the fight. */
  readonly delay?: number;
  /** Time limit in milliseconds, which the overlay counts down. */
  readonly timeLimit?: number;
  /** Screens of the fight. They close with it, before its result. */
  readonly panels?: readonly number[];

  /** Called when the hero has arrived on the map. The leave button appears by itself. */
  begin?(): void;
  /** Called each second after `begin`. */
  tick?(): void;
  /** Called when the hero has left the map in any way. */
  end?(): void;

  /**
   * Returns the hero to its field. The flag is 1 if the player has tapped the leave button, otherwise the fight is
   * over.
   */
  exit(byButton?: 1): void;
  /** Called when the time limit is over. */
  timeOut?(): void;
  /** Continues with the next floor after a result that has one. */
  next?(): void;

  /** Returns the price of an immediate revival, and the seconds until a free one. */
  offerRevival?(): { revivecd: number; cost: number } | undefined;
  /** Revives the hero: at once for diamonds, or free of charge after the waiting time. */
  revive?(isPaid: boolean): void;

  /** Name of the picture with the title for an end without victory or defeat. */
  readonly verdict?: string;
  /** Whether the rewards of a victory are in a chest, as after a fight with a stage's boss. */
  readonly hasChest?: boolean;
  /** Text below the countdown that explains the goal. */
  readonly aim?: string;
  /** Possible rewards, for the list beside the fight. */
  readonly fubenRewards?: readonly ItemVO[];
  /** Updates the remaining time in the damage panel, once a second. Returns whether there is a time limit. */
  fubenTick?(label: UITextField, panel: object): boolean;
}
