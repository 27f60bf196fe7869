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
  /** Some begin so many milliseconds after the arrival. */
  readonly delay?: number;
  /** The overlay counts down from here, in milliseconds. */
  readonly timeLimit?: number;
  /** Its own screens. They close with it, and before its result. */
  readonly panels?: readonly number[];

  /** The hero stands on the map. The leave button comes by itself. */
  begin?(): void;
  /** Each second from then on. */
  tick?(): void;
  /** The hero is gone, whichever way. */
  end?(): void;

  /** Leads the hero back. The player has tapped the leave button when the flag is 1; else the fight is over. */
  exit(byButton?: 1): void;
  /** The overlay's time is up. */
  timeOut?(): void;
  /** Goes on to the next floor without leaving, after a result that has one. */
  next?(): void;

  /** The hero has fallen: after how many seconds it may rise, and what it costs to rise at once. */
  offerRevival?(): { revivecd: number; cost: number } | undefined;
  /** Puts the hero on its feet: at once for diamonds, or for nothing when its time has come. */
  revive?(isPaid: boolean): void;

  /** The picture with the words for an end that is no victory over anybody. */
  readonly verdict?: string;
  /** What a victory brings lies in a chest, as after a fight with a lord. */
  readonly hasChest?: boolean;
  /** Told below the countdown, where the player would not know what to do. */
  readonly aim?: string;
  /** What it brings, as the panel beside it lists. */
  readonly fubenRewards?: readonly ItemVO[];
  /** Writes the time left into the damage panel, once a second, and tells whether there is any. */
  fubenTick?(label: UITextField, panel: object): boolean;
}
