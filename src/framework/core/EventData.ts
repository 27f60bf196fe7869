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
 * What events carry: the compiler checks who dispatches one and who hears it. Events without an entry carry nothing. Those
 * that carry a class of a feature are added beside that class, as services are to `ServiceClasses`.
 */
export interface EventData {
  [Events.PLAYERS_ENTERED]: readonly (PlayerDTO | ArenaPlayerDTO | TeamRobotPlayerDTO)[];
  [Events.PLAYERS_LEFT]: readonly number[];
  [Events.MONSTERS_ENTERED]: readonly MonsterDTO[];
  [Events.COLLECTIONS_ENTERED]: readonly CollectionDTO[];
  /** `false` when the login tells of it, not the hero's progress. */
  [Events.MAIN_TASK_CHANGED]: boolean | undefined;
  [Events.UNIT_HP_CHANGED]: Pick<HpDTO, 'guid' | 'curHp'> & Partial<HpDTO>;
  [Events.UNIT_MOVED]: UnitMove;
  [Events.HERO_TELEPORTED]: GUnit;
  /** The screen. */
  [Events.MODULE_OPENED]: number;
  [Events.MODULE_CLOSED]: number;
  /** The group of the lottery. */
  [Events.LOTTERY_DRAWN]: string;
  [Events.LOTTERY_HISTORY_CHANGED]: string;
  /** Levels gained. */
  [Events.PET_LEVELLED_UP]: number;
  /** The task. */
  [Events.MAIN_TASK_ACCEPTED]: number;
  [Events.MAIN_TASK_FINISHED]: number;
  /** `false` when nothing that it unlocks is new. */
  [Events.FUNCTION_OPEN_CHANGED]: boolean | undefined;
  /** The condition. */
  [Events.CONDITION_CHECK_REACHED]: number;
  /** The screen. */
  [Events.GUIDE_TARGETS_READY]: number;
  [Events.NEXT_TIMED_ACTIVITY_CHANGED]: ActivityTimeCfg | undefined;
  /** `false` when nothing that it unlocks is new. */
  [Events.BREAKTHROUGH_CHANGED]: false | undefined;
  [Events.NEXT_STAGE_UPDATED]: false | undefined;
  [Events.BUFFS_ADDED]: readonly BuffDTO[];
  [Events.BUFFS_REMOVED]: readonly BuffDTO[];
  /** `false` after a failed attempt. */
  [Events.EQUIP_STAR_RESULT]: boolean | undefined;
  [Events.MULTI_BOSS_TIP_CHANGED]: [isNear: boolean, tier: number];
  [Events.MOUNT_LEVEL_RESULT]: [hasNewRank: boolean, hasNewLevel: boolean, gained: number];
  /** Levels gained. */
  [Events.SPIRIT_PET_LEVEL_CHANGED]: number;
  [Events.INSTANCE_STAGE_TEXT]: string | undefined;
  /** The list. */
  [Events.RANK_LIST_RECEIVED]: number;
  [Events.STAGE_RESIZED]: { w: number; h: number };
}

/** Of an id that is computed the data is known only when the game runs. */
export type DataOf<Id> = Id extends keyof EventData
  ? EventData[Id]
  : number extends Id
    ? any
    : undefined;

/** The data may be left out where there is none. */
export type DispatchArgs<Id> =
  undefined extends DataOf<Id> ? [data?: DataOf<Id>] : [data: DataOf<Id>];

export type EventHandler<Id> = (event: GameEvent<DataOf<Id>>) => unknown;
