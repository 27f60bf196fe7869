import type { UITextField } from '#engine/ui/UITextField';
import type { ItemVO } from '#tables/items/ItemVO';

/**
 * A fight on a map of its own. To make a new kind:
 *
 * 1. Write a class that contains only what is special about the fight. A simple fight can be an object. Optional members
 *    that it leaves out are not offered to the player. Rules of the map, such as whom units attack, are in
 *    `src/world/map/mapRules.ts`.
 *
 *    ```ts
 *    export class CampFight implements Fight {
 *      readonly mapType = MapType.CAMP_DUNGEON;
 *      readonly panels = [ScreenId.CAMP_RANKS]; // closed at the end of the fight
 *
 *      constructor(readonly timeLimit: number) {}
 *
 *      begin(): void {
 *        singleton(Fights).showPanel(ScreenId.CAMP_RANKS);
 *      }
 *      exit(): void {
 *        getProxySync(ServiceId.CAMP)?.campFubenExit_C2S();
 *      }
 *      @d_interest(Events.MONSTERS_ENTERED) // received from the arrival until the hero leaves the map
 *      protected greet(): void { … }
 *    }
 *    ```
 *
 * 2. The service creates the fight when the server lets the hero in, and shows the result that the server sends. `Fights`
 *    handles a map that opens before the reply, and a lost connection.
 *
 *    ```ts
 *    if (this.checkSuccess(data)) singleton(Fights).enter(new CampFight(data.time)); // in the reply to the request to enter
 *    singleton(Fights).showResult(data.win, rewards); // then calls `exit` or `next`
 *    singleton(Fights).find(CampFight)?.takeWave(data.id); // undefined unless the hero is in the fight or on its way there
 *    ```
 *
 *    The reply to the request to leave needs no code: the fight ends when the map closes or the connection is lost.
 * 3. Data for other screens (attempts, ranks, waves) belongs into the feature's model, all other data into the fight.
 *
 * On the server, use `soloFight` or an `InstancePlan`. Tests call the methods of a fight directly, or enter it and open its
 * map with `goTo`.
 */
export interface Fight {
  readonly mapType: number;
  /** Milliseconds between the arrival on the map and the start of the fight. */
  readonly delay?: number;
  /** Time limit in milliseconds, which the overlay counts down. */
  readonly timeLimit?: number;
  /** Screens that belong to the fight. They close when it ends, before the result appears. */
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
  /** Starts the next floor. Called after a victory if the result offers another floor. */
  next?(): void;

  /** Returns the price of an immediate revival, and the seconds until a free one. */
  offerRevival?(): { revivecd: number; cost: number } | undefined;
  /** Revives the hero: at once for diamonds, or free of charge after the waiting time. */
  revive?(isPaid: boolean): void;

  /** Name of the picture that replaces the title "victory" in the result, for fights that nobody wins. */
  readonly verdict?: string;
  /** Whether the rewards of a victory are in a chest, as after a fight with a stage's boss. */
  readonly hasChest?: boolean;
  /** Text below the countdown that explains the goal. */
  readonly aim?: string;
  /** Possible rewards, for the list beside the fight. */
  readonly fubenRewards?: readonly ItemVO[];
  /** Updates the remaining time in the panel with the damage, once a second. Returns false when the time is up. */
  fubenTick?(label: UITextField, panel: object): boolean;
}
