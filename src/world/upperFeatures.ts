import { Core } from '#framework/core/Core';
import type { ArtifactReplace_C2S_Msg, PetFightDTO } from '#framework/net/messages.generated';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import type { EquVO } from '#tables/equipment/EquVO';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import type { SkillVO } from './combat/SkillVO';

/** The stages of the main road, which the hero completes one after another */
interface Stages {
  readonly nextGuanka?: CustomsCfg;
  /** Id of the map that the hero left for its latest stage */
  readonly preMapID?: number;
  /** Whether the hero goes on to the next stage by itself */
  isAutoGuanKa: boolean;
  /** Sends the hero to the next stage, or first to the monsters that it has to kill before that stage. */
  autoGuanka(): void;
}

/** The hero's party in a dungeon. */
interface Party {
  /** Members of the party, the leader first */
  readonly playList2: readonly { id: number }[];
  /** Id of the unit that the party defends */
  readonly longzhuID?: number;
}

interface CampBattle {
  /** Handles that the hero has finished gathering at a point. The player may then choose the reward. */
  collected(guid: number): void;
}

interface Bag {
  /** Returns the number of free slots for items of a type. */
  getBagCountByType(type: number): number;
  /** Smelts the gear that the hero doesn't need. */
  yijianhuishou(): void;
}

/** Data of the hero's pet */
interface PetRecord {
  /** Id of the pet's table row; 0 while the hero has no pet */
  readonly templateId: number;
  /** Table row of the pet's current appearance */
  readonly cfg: PetChangeCfg | undefined;
  decode2(pet: PetFightDTO): void;
  /** Returns the skills that the pet has learned. */
  getSkillList(): readonly SkillVO[];
}

/** The scene with which a new hero's game begins. */
interface Prologue {
  /** Casts the joint skill that belongs to the scene. */
  heji(): void;
  storyOver(): void;
}

/** Divine gear, which is worn in addition to the usual gear and compared by level instead of combat power */
interface GodEquips {
  getEquipByPart(part: number): EquVO | undefined;
  /** Returns the gear that may be smelted. */
  getHuishouList(): readonly EquVO[];
  artifactReplace_C2S(request: ArtifactReplace_C2S_Msg): void;
}

interface GodRunes {
  isWorn(rune: GodRuneVO): boolean;
  /** Returns whether the hero gains combat power by wearing the rune. */
  isShowZdlUp(rune: GodRuneVO): boolean;
}

interface Shop {
  /** Purchases of goods that have a limit, by goods id */
  readonly shopLimitData: Partial<Record<number, { buyCount?: number }>>;
  /** Returns how many units of the goods the hero can afford. */
  getCanBuyCount(goods: MallGoodsCfg): number;
}

/**
 * Features of higher layers that the world and the shared screens use. Each feature registers itself here; callers skip
 * those that are missing.
 */
export const upperFeatures: {
  taskProxy?: Stages;
  challengeFubenProxy?: Party;
  campBattleProxy?: CampBattle;
  bagProxy?: Bag;
  petVo?: PetRecord;
  prologue?: Prologue;
  godEquips?: GodEquips;
  godRuneModel?: GodRunes;
  shopProxy?: Shop;
} = {};

/**
 * Returns whether this client is that of the party's leader. In some dungeons it moves the bots and reports all hits.
 */
export const leadsParty = (): boolean =>
  upperFeatures.challengeFubenProxy?.playList2[0]?.id === Core.hero?.id;
