import { ArenaAchievementRewardCfg } from './arena/ArenaAchievementRewardCfg';
import { ArenaCfg } from './arena/ArenaCfg';
import { ArenaRewardCfg } from './arena/ArenaRewardCfg';
import { ArenaSectionCfg } from './arena/ArenaSectionCfg';
import { IntegralCfg } from './arena/IntegralCfg';
import { ParagraphCfg } from './arena/ParagraphCfg';
import { RankCfg } from './arena/RankCfg';
import { RankingCfg } from './arena/RankingCfg';
import { SanQianCfg } from './arena/SanQianCfg';
import { TreasureSnatchCfg } from './arena/TreasureSnatchCfg';
import { ShengtiCfg } from './body/ShengtiCfg';
import { ShenjueCfg } from './body/ShenjueCfg';
import { ShenshuCfg } from './body/ShenshuCfg';
import { InspireCfg } from './boss/InspireCfg';
import { MultiplayerCfg } from './boss/MultiplayerCfg';
import { PersonalBOSSCfg } from './boss/PersonalBOSSCfg';
import { TimebossCfg } from './boss/TimebossCfg';
import { VipBossCfg } from './boss/VipBossCfg';
import { DonateCfg } from './camp/DonateCfg';
import { DonateRewardsCfg } from './camp/DonateRewardsCfg';
import { DungeonsCfg } from './camp/DungeonsCfg';
import { FactionsBossCfg } from './camp/FactionsBossCfg';
import { FactionsRankingCfg } from './camp/FactionsRankingCfg';
import { LeaderCfg } from './camp/LeaderCfg';
import { TribeBattleCfg } from './camp/TribeBattleCfg';
import { TribeBattleRewardCfg } from './camp/TribeBattleRewardCfg';
import { TribeTypeCfg } from './camp/TribeTypeCfg';
import { AdventureCfg } from './dungeon/AdventureCfg';
import { AncientCfg } from './dungeon/AncientCfg';
import { CustomsCfg } from './dungeon/CustomsCfg';
import { GuardCfg } from './dungeon/GuardCfg';
import { GuardmonsterCfg } from './dungeon/GuardmonsterCfg';
import { KillFormationCfg } from './dungeon/KillFormationCfg';
import { KillRewardCfg } from './dungeon/KillRewardCfg';
import { MaterialsCfg } from './dungeon/MaterialsCfg';
import { OfflineIncomeCfg } from './dungeon/OfflineIncomeCfg';
import { PalaceCfg } from './dungeon/PalaceCfg';
import { ReplicaCfg } from './dungeon/ReplicaCfg';
import { ResultCfg } from './dungeon/ResultCfg';
import { SevenTreasuresTowerCfg } from './dungeon/SevenTreasuresTowerCfg';
import { TowerCfg } from './dungeon/TowerCfg';
import { ArtifactAdvancedCfg } from './equipment/ArtifactAdvancedCfg';
import { ArtifactCfg } from './equipment/ArtifactCfg';
import { EquipmentCfg } from './equipment/EquipmentCfg';
import { EquipmentMasterCfg } from './equipment/EquipmentMasterCfg';
import { EquipmentStarsCfg } from './equipment/EquipmentStarsCfg';
import { EquipmentStrengthenCfg } from './equipment/EquipmentStrengthenCfg';
import { GemCfg } from './equipment/GemCfg';
import { ActivityTimeCfg } from './event/ActivityTimeCfg';
import { FourteenLoginCfg } from './event/FourteenLoginCfg';
import { LevelBagCfg } from './event/LevelBagCfg';
import { MoneyTreeCfg } from './event/MoneyTreeCfg';
import { OnlineCfg } from './event/OnlineCfg';
import { SigninCfg } from './event/SigninCfg';
import { TreasureHuntCfg } from './event/TreasureHuntCfg';
import { GodBookFateCfg } from './godbook/GodBookFateCfg';
import { GodBookUpgradeCfg } from './godbook/GodBookUpgradeCfg';
import { GodbookCfg } from './godbook/GodbookCfg';
import { BackpackCfg } from './items/BackpackCfg';
import { ItemCfg } from './items/ItemCfg';
import { FabaoCfg } from './looks/FabaoCfg';
import { FabaoDevelopCfg } from './looks/FabaoDevelopCfg';
import { FabaoFateCfg } from './looks/FabaoFateCfg';
import { FashionCfg } from './looks/FashionCfg';
import { FashionDevelopCfg } from './looks/FashionDevelopCfg';
import { PhantommartialCfg } from './looks/PhantommartialCfg';
import { PhantommartialDevelopCfg } from './looks/PhantommartialDevelopCfg';
import { BuffCfg } from './map/BuffCfg';
import { CollectionCfg } from './map/CollectionCfg';
import { MapEfCfg } from './map/MapEfCfg';
import { MapLineCfg } from './map/MapLineCfg';
import { MonsterCfg } from './map/MonsterCfg';
import { MonsterPointCfg } from './map/MonsterPointCfg';
import { HouseSkillCfg } from './marriage/HouseSkillCfg';
import { HouseUpCfg } from './marriage/HouseUpCfg';
import { IntimacyCfg } from './marriage/IntimacyCfg';
import { MarryCfg } from './marriage/MarryCfg';
import { MarryInstanceCfg } from './marriage/MarryInstanceCfg';
import { MarryTaskCfg } from './marriage/MarryTaskCfg';
import { MountCfg } from './mount/MountCfg';
import { MountChangeCfg } from './mount/MountChangeCfg';
import { MountDevelopCfg } from './mount/MountDevelopCfg';
import { MountFateCfg } from './mount/MountFateCfg';
import { PetChangeCfg } from './pet/PetChangeCfg';
import { PetEquipmentCfg } from './pet/PetEquipmentCfg';
import { PetMasterCfg } from './pet/PetMasterCfg';
import { PetUpgradeCfg } from './pet/PetUpgradeCfg';
import { SpiritPetChangeCfg } from './pet/SpiritPetChangeCfg';
import { SpiritPetDevelopCfg } from './pet/SpiritPetDevelopCfg';
import { SpiritPetFateCfg } from './pet/SpiritPetFateCfg';
import { SpiritPetUpgradeCfg } from './pet/SpiritPetUpgradeCfg';
import { AttributeCfg } from './role/AttributeCfg';
import { RoleCfg } from './role/RoleCfg';
import { TitleCfg } from './role/TitleCfg';
import { GodRuneCfg } from './rune/GodRuneCfg';
import { GodRuneRefineCfg } from './rune/GodRuneRefineCfg';
import { GodRuneStrengthenCfg } from './rune/GodRuneStrengthenCfg';
import { FunctionCfg } from './screens/FunctionCfg';
import { FunctionForecastCfg } from './screens/FunctionForecastCfg';
import { FunctionOpenCfg } from './screens/FunctionOpenCfg';
import { FunctionUrlCfg } from './screens/FunctionUrlCfg';
import { GuideCfg } from './screens/GuideCfg';
import { MenuIconCfg } from './screens/MenuIconCfg';
import { StrengthCfg } from './screens/StrengthCfg';
import { ChargeCfg } from './shop/ChargeCfg';
import { FirstChargeCfg } from './shop/FirstChargeCfg';
import { FundCfg } from './shop/FundCfg';
import { MallCfg } from './shop/MallCfg';
import { MallGoodsCfg } from './shop/MallGoodsCfg';
import { PlatformIdsCfg } from './shop/PlatformIdsCfg';
import { PrivilegeCardCfg } from './shop/PrivilegeCardCfg';
import { RedEnvelopeLimitCfg } from './shop/RedEnvelopeLimitCfg';
import { VIPCfg } from './shop/VIPCfg';
import { CluesCfg } from './skill/CluesCfg';
import { FateCfg } from './skill/FateCfg';
import { MeridiansCfg } from './skill/MeridiansCfg';
import { SkillCfg } from './skill/SkillCfg';
import { SkillUpgradeCfg } from './skill/SkillUpgradeCfg';
import { SupremeCfg } from './skill/SupremeCfg';
import { AchieveGoalsCfg } from './task/AchieveGoalsCfg';
import { AchieveGoalsRewardCfg } from './task/AchieveGoalsRewardCfg';
import { DailyGoalsCfg } from './task/DailyGoalsCfg';
import { DailyGoalsRewardCfg } from './task/DailyGoalsRewardCfg';
import { MainGoalsCfg } from './task/MainGoalsCfg';
import { MainTaskCfg } from './task/MainTaskCfg';
import { SevenTaskCfg } from './task/SevenTaskCfg';
import { TransmigrateGoalsCfg } from './task/TransmigrateGoalsCfg';
import { ClientVersionCfg } from './texts/ClientVersionCfg';
import { ConfigCfg } from './texts/ConfigCfg';
import { ConversationCfg } from './texts/ConversationCfg';
import { NoticeCfg } from './texts/NoticeCfg';
import { StoryCfg } from './texts/StoryCfg';

/** Record class of each table. */
export const recordClasses = {
  Item: ItemCfg,
  Skill: SkillCfg,
  Config: ConfigCfg,
  MapLine: MapLineCfg,
  MenuIcon: MenuIconCfg,
  Backpack: BackpackCfg,
  Role: RoleCfg,
  Monster: MonsterCfg,
  MainTask: MainTaskCfg,
  Equipment: EquipmentCfg,
  Function: FunctionCfg,
  Attribute: AttributeCfg,
  SkillUpgrade: SkillUpgradeCfg,
  Customs: CustomsCfg,
  Materials: MaterialsCfg,
  MonsterPoint: MonsterPointCfg,
  Conversation: ConversationCfg,
  FirstCharge: FirstChargeCfg,
  Mall: MallCfg,
  MallGoods: MallGoodsCfg,
  EquipmentStars: EquipmentStarsCfg,
  EquipmentStrengthen: EquipmentStrengthenCfg,
  EquipmentMaster: EquipmentMasterCfg,
  Notice: NoticeCfg,
  Arena: ArenaCfg,
  ArenaReward: ArenaRewardCfg,
  ArenaSection: ArenaSectionCfg,
  PetChange: PetChangeCfg,
  PetUpgrade: PetUpgradeCfg,
  Guide: GuideCfg,
  TribeType: TribeTypeCfg,
  Adventure: AdventureCfg,
  OfflineIncome: OfflineIncomeCfg,
  VIP: VIPCfg,
  Tower: TowerCfg,
  FunctionOpen: FunctionOpenCfg,
  Phantommartial: PhantommartialCfg,
  Fashion: FashionCfg,
  Leader: LeaderCfg,
  Donate: DonateCfg,
  DonateRewards: DonateRewardsCfg,
  PersonalBOSS: PersonalBOSSCfg,
  DailyGoals: DailyGoalsCfg,
  DailyGoalsReward: DailyGoalsRewardCfg,
  MainGoals: MainGoalsCfg,
  Multiplayer: MultiplayerCfg,
  Dungeons: DungeonsCfg,
  Buff: BuffCfg,
  Rank: RankCfg,
  Guard: GuardCfg,
  Guardmonster: GuardmonsterCfg,
  GodRune: GodRuneCfg,
  GodRuneRefine: GodRuneRefineCfg,
  GodRuneStrengthen: GodRuneStrengthenCfg,
  Timeboss: TimebossCfg,
  Meridians: MeridiansCfg,
  Replica: ReplicaCfg,
  TreasureSnatch: TreasureSnatchCfg,
  Integral: IntegralCfg,
  Paragraph: ParagraphCfg,
  Ranking: RankingCfg,
  PetEquipment: PetEquipmentCfg,
  PetMaster: PetMasterCfg,
  Collection: CollectionCfg,
  TreasureHunt: TreasureHuntCfg,
  FactionsBoss: FactionsBossCfg,
  TribeBattle: TribeBattleCfg,
  TribeBattleReward: TribeBattleRewardCfg,
  FourteenLogin: FourteenLoginCfg,
  FactionsRanking: FactionsRankingCfg,
  Signin: SigninCfg,
  Online: OnlineCfg,
  LevelBag: LevelBagCfg,
  Title: TitleCfg,
  PrivilegeCard: PrivilegeCardCfg,
  Mount: MountCfg,
  MountDevelop: MountDevelopCfg,
  SevenTreasuresTower: SevenTreasuresTowerCfg,
  SanQian: SanQianCfg,
  ArenaAchievementReward: ArenaAchievementRewardCfg,
  Fund: FundCfg,
  KillFormation: KillFormationCfg,
  Gem: GemCfg,
  KillReward: KillRewardCfg,
  Story: StoryCfg,
  MapEf: MapEfCfg,
  ActivityTime: ActivityTimeCfg,
  Result: ResultCfg,
  MountChange: MountChangeCfg,
  FashionDevelop: FashionDevelopCfg,
  PhantommartialDevelop: PhantommartialDevelopCfg,
  Inspire: InspireCfg,
  FunctionUrl: FunctionUrlCfg,
  Charge: ChargeCfg,
  PlatformIds: PlatformIdsCfg,
  Intimacy: IntimacyCfg,
  Marry: MarryCfg,
  MarryTask: MarryTaskCfg,
  Supreme: SupremeCfg,
  Clues: CluesCfg,
  HouseSkill: HouseSkillCfg,
  HouseUp: HouseUpCfg,
  Godbook: GodbookCfg,
  Fate: FateCfg,
  GodBookUpgrade: GodBookUpgradeCfg,
  GodBookFate: GodBookFateCfg,
  SpiritPetChange: SpiritPetChangeCfg,
  SpiritPetDevelop: SpiritPetDevelopCfg,
  SpiritPetUpgrade: SpiritPetUpgradeCfg,
  VipBoss: VipBossCfg,
  Artifact: ArtifactCfg,
  ArtifactAdvanced: ArtifactAdvancedCfg,
  AchieveGoals: AchieveGoalsCfg,
  AchieveGoalsReward: AchieveGoalsRewardCfg,
  TransmigrateGoals: TransmigrateGoalsCfg,
  Shengti: ShengtiCfg,
  Shenjue: ShenjueCfg,
  Shenshu: ShenshuCfg,
  MarryInstance: MarryInstanceCfg,
  MoneyTree: MoneyTreeCfg,
  ClientVersion: ClientVersionCfg,
  Ancient: AncientCfg,
  Strength: StrengthCfg,
  RedEnvelopeLimit: RedEnvelopeLimitCfg,
  Fabao: FabaoCfg,
  FabaoDevelop: FabaoDevelopCfg,
  FabaoFate: FabaoFateCfg,
  SevenTask: SevenTaskCfg,
  FunctionForecast: FunctionForecastCfg,
  SpiritPetFate: SpiritPetFateCfg,
  MountFate: MountFateCfg,
  Palace: PalaceCfg,
};
