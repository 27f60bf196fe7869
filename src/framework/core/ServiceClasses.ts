import type { Host } from './Facade';
import type { ArgsOf, MethodOf } from './methods';
import type { ServiceId } from './ServiceId';

/**
 * Which class stands behind the id of a service: the compiler checks whoever registers one, asks for one or calls one. These
 * are types only, so nothing is loaded. One a line, by rising name.
 */
export interface ServiceClasses {
  [ServiceId.ACCOUNT]: import('#boot/account/AccountService').AccountService;
  [ServiceId.ACHIEVE_GOALS]: import('#growth/goals/AchieveGoalsService').AchieveGoalsService;
  [ServiceId.ADVENTURE]: import('#pve/adventure/AdventureService').AdventureService;
  [ServiceId.BAG]: import('#ui/bag/BagService').BagService;
  [ServiceId.BOSS]: import('#pve/boss/BossService').BossService;
  [ServiceId.CHALLENGE_FUBEN]: import('#pve/challenge/ChallengeFubenService').ChallengeFubenService;
  [ServiceId.CHAT]: import('#social/chat/ChatService').ChatService;
  [ServiceId.EQUIP]: import('#ui/equip/EquipService').EquipService;
  [ServiceId.FABAO]: import('#growth/looks/FabaoService').FabaoService;
  [ServiceId.FASHION]: import('#growth/looks/FashionService').FashionService;
  [ServiceId.FRIEND]: import('#social/friends/FriendService').FriendService;
  [ServiceId.GEM]: import('#growth/equip/GemService').GemService;
  [ServiceId.GOD_BOOK]: import('#growth/godbook/GodBookService').GodBookService;
  [ServiceId.GOD_EQUIPS]: import('#growth/godequips/GodEquipsService').GodEquipsService;
  [ServiceId.JINGMAI]: import('#growth/skill/JingmaiService').JingmaiService;
  [ServiceId.LOGIN]: import('#boot/login/LoginService').LoginService;
  [ServiceId.MAIL]: import('#social/mail/MailService').MailService;
  [ServiceId.MAP]: import('#world/map/MapService').MapService;
  [ServiceId.MAP_SCENE]: import('#world/map/MapSceneService').MapSceneService;
  [ServiceId.MATERIALS]: import('#pve/materials/MaterialsService').MaterialsService;
  [ServiceId.MOUNT]: import('#growth/mount/MountService').MountService;
  [ServiceId.PET]: import('#growth/pet/PetService').PetService;
  [ServiceId.RUNE]: import('#growth/godrune/RuneService').RuneService;
  [ServiceId.SAVE]: import('#ui/settings/SaveService').SaveService;
  [ServiceId.SHENGTI]: import('#growth/shengti/ShengtiService').ShengtiService;
  [ServiceId.SHENWU]: import('#growth/skill/ShenwuService').ShenwuService;
  [ServiceId.SHEN_SHU]: import('#growth/shenshu/ShenShuService').ShenShuService;
  [ServiceId.SKILL]: import('#world/combat/SkillService').SkillService;
  [ServiceId.SPIRIT_PET]: import('#growth/lingchong/SpiritPetService').SpiritPetService;
  [ServiceId.TASK]: import('#pve/tasks/TaskService').TaskService;
  [ServiceId.TEAM_FUBEN]: import('#pve/challenge/TeamFubenService').TeamFubenService;
  [ServiceId.TITLE]: import('#growth/titles/TitleService').TitleService;
  [ServiceId.TOWER]: import('#pve/tower/TowerService').TowerService;
  [ServiceId.VIP]: import('#events/vip/VipService').VipService;
  [ServiceId.WANSHAZHEN]: import('#pve/challenge/WanshazhenService').WanshazhenService;
  [ServiceId.WORLD_BOSS]: import('#pve/boss/WorldBossService').WorldBossService;
}

/** Of a service that is still to come only the id is known. */
export type ServiceOf<Id> = Id extends keyof ServiceClasses ? ServiceClasses[Id] : Host;
export type ServiceMethod<Id> = Id extends keyof ServiceClasses
  ? MethodOf<ServiceClasses[Id]>
  : string;
export type ServiceArgs<Id, Method> = Id extends keyof ServiceClasses
  ? ArgsOf<ServiceClasses[Id], Method>
  : unknown[];
