import { Core } from '#framework/core/Core';
import type { ArtifactReplace_C2S_Msg, PetFightDTO } from '#framework/net/messages.generated';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import type { EquVO } from '#tables/equipment/EquVO';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import type { SkillVO } from './combat/SkillVO';

/** The stages of the main road. */
interface Stages {
  readonly nextGuanka?: CustomsCfg;
  /** The map from which the hero went to its last stage. */
  readonly preMapID?: number;
  /** Goes on to the next stage by itself. */
  isAutoGuanKa: boolean;
  /** Takes the next step of that. */
  autoGuanka(): void;
}

/** The hero's party in a dungeon. */
interface Party {
  /** Its members, the leader first. */
  readonly playList2: readonly { id: number }[];
  /** Whom they defend. */
  readonly longzhuID?: number;
}

interface CampBattle {
  /** The hero has gathered at a point, and may choose what it gets. */
  collected(guid: number): void;
}

interface Bag {
  /** How many free slots there are for goods of a kind. */
  getBagCountByType(type: number): number;
  /** Smelts what the hero will not wear. */
  yijianhuishou(): void;
}

/** What is known of the hero's pet. */
interface PetRecord {
  /** 0 while the hero has none. */
  readonly templateId: number;
  /** The row of the look that it has on. */
  readonly cfg: PetChangeCfg | undefined;
  decode2(pet: PetFightDTO): void;
  /** What it has learned. */
  getSkillList(): readonly SkillVO[];
}

/** The scene with which a new hero's game begins. */
interface Prologue {
  /** The joint skill that belongs to the scene. */
  heji(): void;
  storyOver(): void;
}

/** The gear of its own kind, which goes by levels instead of power. */
interface GodEquips {
  getEquipByPart(part: number): EquVO | undefined;
  /** What may be smelted. */
  getHuishouList(): readonly EquVO[];
  artifactReplace_C2S(request: ArtifactReplace_C2S_Msg): void;
}

interface GodRunes {
  isWorn(rune: GodRuneVO): boolean;
  /** The hero gains by wearing it. */
  isShowZdlUp(rune: GodRuneVO): boolean;
}

interface Shop {
  /** What the hero has bought of goods with a limit, by the goods' id. */
  readonly shopLimitData: Partial<Record<number, { buyCount?: number }>>;
  /** How many the hero can pay for. */
  getCanBuyCount(goods: MallGoodsCfg): number;
}

/** What the world and the shared screens ask of features above them. Each enters itself here; what is not there is passed over. */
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

/** In some dungeons one client moves the robots and answers for all hits: that of the party's leader. */
export const leadsParty = (): boolean =>
  upperFeatures.challengeFubenProxy?.playList2[0]?.id === Core.hero?.id;
