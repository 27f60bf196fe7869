import type { PetFightDTO } from '#framework/net/messages.generated';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/** The stages of the main road. */
interface Stages {
  readonly nextGuanka?: CustomsCfg;
  /** Where the hero was before the stage. */
  readonly preMapID?: number;
  /** Goes on to the next stage by itself. */
  isAutoGuanKa: boolean;
}

/** The hero's party in a dungeon. */
interface Party {
  /** Its members, the leader first. */
  readonly playList2: readonly { id: number }[];
}

interface CampBattle {
  /** The hero has gathered at a point, and may choose what it gets. */
  collected(guid: number): void;
}

/** What is known of the hero's pet. */
interface PetRecord {
  decode2(pet: PetFightDTO): void;
}

/** What the world asks of features above it. Each enters itself here; what is not there is passed over. */
export const upperFeatures: {
  taskProxy?: Stages;
  challengeFubenProxy?: Party;
  campBattleProxy?: CampBattle;
  petVo?: PetRecord;
} = {};
