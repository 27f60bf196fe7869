import type { GameEvent } from '#engine/EventDispatcher';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import type { UnitMove } from '#world/units/actions/HeroWalkAction';
import type { GUnit } from '#world/units/GUnit';
import type {
  ArenaPlayerDTO,
  BuffDTO,
  CollectionDTO,
  HpDTO,
  MonsterDTO,
  PlayerDTO,
  TeamRobotPlayerDTO,
} from '../net/messages.generated';
import type { Events } from './Events';

/**
 * Data of the events. The compiler checks dispatchers and listeners with it. Events without an entry have no data. Some
 * features declare the data of their events in their own folders, like services in `ServiceClasses`.
 */
export interface EventData {
  [Events.PLAYERS_ENTERED]: readonly (PlayerDTO | ArenaPlayerDTO | TeamRobotPlayerDTO)[];
  [Events.PLAYERS_LEFT]: readonly number[];
  [Events.MONSTERS_ENTERED]: readonly MonsterDTO[];
  [Events.COLLECTIONS_ENTERED]: readonly CollectionDTO[];
  /** `false` if the change comes from the login instead of the hero's progress. */
  [Events.MAIN_TASK_CHANGED]: boolean | undefined;
  [Events.UNIT_HP_CHANGED]: Pick<HpDTO, 'guid' | 'curHp'> & Partial<HpDTO>;
  [Events.UNIT_MOVED]: UnitMove;
  [Events.HERO_TELEPORTED]: GUnit;
  /** Id of the screen. */
  [Events.MODULE_OPENED]: number;
  [Events.MODULE_CLOSED]: number;
  /** Id of the lottery card group in which the player has drawn. */
  [Events.LOTTERY_DRAWN]: string;
  [Events.LOTTERY_HISTORY_CHANGED]: string;
  /** Number of levels gained. */
  [Events.PET_LEVELLED_UP]: number;
  /** Id of the task. */
  [Events.MAIN_TASK_ACCEPTED]: number;
  [Events.MAIN_TASK_FINISHED]: number;
  /** `false` if no screen or button has been unlocked. */
  [Events.FUNCTION_OPEN_CHANGED]: boolean | undefined;
  /** Id of the condition. */
  [Events.CONDITION_CHECK_REACHED]: number;
  /** Id of the screen. */
  [Events.GUIDE_TARGETS_READY]: number;
  [Events.NEXT_TIMED_ACTIVITY_CHANGED]: ActivityTimeCfg | undefined;
  /** `false` if no screen or button has been unlocked. */
  [Events.BREAKTHROUGH_CHANGED]: false | undefined;
  [Events.NEXT_STAGE_UPDATED]: false | undefined;
  [Events.BUFFS_ADDED]: readonly BuffDTO[];
  [Events.BUFFS_REMOVED]: readonly BuffDTO[];
  /** Whether the attempt to add a star has succeeded. */
  [Events.EQUIP_STAR_RESULT]: boolean | undefined;
  [Events.MULTI_BOSS_TIP_CHANGED]: [isNear: boolean, tier: number];
  [Events.MOUNT_LEVEL_RESULT]: [hasNewRank: boolean, hasNewLevel: boolean, gained: number];
  /** Number of levels gained. */
  [Events.SPIRIT_PET_LEVEL_CHANGED]: number;
  [Events.INSTANCE_STAGE_TEXT]: string | undefined;
  /** Id of the ranking. */
  [Events.RANK_LIST_RECEIVED]: number;
  [Events.STAGE_RESIZED]: { w: number; h: number };
}

/** Data of an event. Unknown to the compiler if the id is computed. */
export type DataOf<Id> = Id extends keyof EventData
  ? EventData[Id]
  : number extends Id
    ? any
    : undefined;

/** Arguments of `dispatch` after the id. Data can be omitted if the event has none. */
export type DispatchArgs<Id> =
  undefined extends DataOf<Id> ? [data?: DataOf<Id>] : [data: DataOf<Id>];

export type EventHandler<Id> = (event: GameEvent<DataOf<Id>>) => unknown;
