import type { ArgsOf, MethodOf } from './methods';
import type { ScreenId } from './ScreenId';

/**
 * Screens whose methods others call with `mediatorExec`: the compiler checks those calls. These are types only, so nothing
 * is loaded. One a line, by rising name.
 */
export interface ScreenClasses {
  [ScreenId.ACTIVITY]: import('#ui/main/ActivityMediator').ActivityMediator;
  [ScreenId.BAG]: import('#ui/bag/BagMediator').BagMediator;
  [ScreenId.BIANQIANG]: import('#ui/popups/BianqiangMediator').BianqiangMediator;
  [ScreenId.BOSS]: import('#pve/boss/BossMediator').BossMediator;
  [ScreenId.BOSS_DAMAGE]: import('#pve/boss/BossDamageMediator').BossDamageMediator;
  [ScreenId.BOSS_DAMAGE_2]: import('#pve/boss/BossDamageMediator2').BossDamageMediator2;
  [ScreenId.BOSS_FACE]: import('#ui/main/BossFaceMediator').BossFaceMediator;
  [ScreenId.CENTER]: import('#ui/main/CenterMediator').CenterMediator;
  [ScreenId.CHALLENGE_FUBEN]: import('#pve/challenge/ChallengeFubenMediator').ChallengeFubenMediator;
  [ScreenId.CUSTOMS_RESULT]: import('#pve/instance/CustomsResultMediator').CustomsResultMediator;
  [ScreenId.DIALOGUE]: import('#ui/story/DialogueMediator').DialogueMediator;
  [ScreenId.DIALOGUE_2]: import('#ui/story/DialogueMediator2').DialogueMediator2;
  [ScreenId.FASHION_JINJIE]: import('#growth/looks/FashionJinjieMediator').FashionJinjieMediator;
  [ScreenId.FASHION_TUNSHI]: import('#growth/looks/FashionTunshiMediator').FashionTunshiMediator;
  [ScreenId.FAZHEN]: import('#growth/looks/FazhenMediator').FazhenMediator;
  [ScreenId.FUBEN_MATERIALS]: import('#pve/materials/FubenMaterialsMediator').FubenMaterialsMediator;
  [ScreenId.FUBEN_READY]: import('#pve/instance/FubenReadyMediator').FubenReadyMediator;
  [ScreenId.FUBEN_REWARD]: import('#pve/instance/FubenRewardMediator').FubenRewardMediator;
  [ScreenId.FUNCTION_OPEN]: import('#ui/unlocking/FunctionOpenMediator').FunctionOpenMediator;
  [ScreenId.GAME_CONTENT]: import('#ui/popups/GameContentMeidator').GameContentMeidator;
  [ScreenId.GET_REWARDS]: import('#ui/popups/GetRewardsMediator').GetRewardsMediator;
  [ScreenId.GOD_BOOK_INFO]: import('#growth/godbook/GodBookInfoMediator').GodBookInfoMediator;
  [ScreenId.GOD_RUNE_CHANGE]: import('#growth/godrune/GodRuneChangeMediator').GodRuneChangeMediator;
  [ScreenId.GUAJI]: import('#pve/income/GuajiMediator').GuajiMediator;
  [ScreenId.IN_FUBEN]: import('#pve/instance/InFubenMediator').InFubenMediator;
  [ScreenId.IN_FUBEN_REWARD]: import('#pve/instance/InFubenRewardMediator').InFubenRewardMediator;
  [ScreenId.ITEMTIPS]: import('#ui/items/ItemtipsMediator').ItemtipsMediator;
  [ScreenId.ITEM_BUY]: import('#ui/items/ItemBuyMediator').ItemBuyMediator;
  [ScreenId.ITEM_GET_WAY]: import('#ui/items/ItemGetWayMediator').ItemGetWayMediator;
  [ScreenId.ITEM_USE]: import('#ui/items/ItemUseMediator').ItemUseMediator;
  [ScreenId.ITEM_USE_2]: import('#ui/items/ItemUse2Mediator').ItemUse2Mediator;
  [ScreenId.LINGCHONG]: import('#growth/lingchong/LingchongMediator').LingchongMediator;
  [ScreenId.LINGCHONG_TUNSHI]: import('#growth/lingchong/LingchongTunshiMediator').LingchongTunshiMediator;
  [ScreenId.MAIL_GIFT]: import('#social/mail/MailGiftMediator').MailGiftMediator;
  [ScreenId.MASTER]: import('#growth/master/MasterMediator').MasterMediator;
  [ScreenId.MOUNT]: import('#growth/mount/MountMediator').MountMediator;
  [ScreenId.MOUNT_TUNSHI]: import('#growth/mount/MountTunshiMediator').MountTunshiMediator;
  [ScreenId.OFFTIME]: import('#pve/income/OfftimeMediator').OfftimeMediator;
  [ScreenId.PET]: import('#growth/pet/PetMediator').PetMediator;
  [ScreenId.PETACTIVATION]: import('#ui/popups/PetactivationMediator').PetactivationMediator;
  [ScreenId.PET_TIP]: import('#growth/pet/PetTipMediator').PetTipMediator;
  [ScreenId.REVIVE]: import('#pve/instance/ReviveMediator').ReviveMediator;
  [ScreenId.REVIVE_2]: import('#pve/instance/ReviveMediator2').ReviveMediator2;
  [ScreenId.RULE]: import('#ui/popups/RuleMediator').RuleMediator;
  [ScreenId.RUNE_PHAGOCYTOSIS]: import('#growth/godrune/RunePhagocytosisMediator').RunePhagocytosisMediator;
  [ScreenId.SERVER]: import('#boot/server/ServerMediator').ServerMediator;
  [ScreenId.SHUXING_INFO]: import('#ui/popups/ShuxingInfoMediator').ShuxingInfoMediator;
  [ScreenId.SKILL]: import('#growth/skill/SkillMediator').SkillMediator;
  [ScreenId.TOWER_REWARD]: import('#pve/tower/TowerRewardMediator').TowerRewardMediator;
  [ScreenId.YUANGU_PAIQIAN]: import('#pve/materials/YuanguPaiqianMediator').YuanguPaiqianMediator;
  [ScreenId.ZDL_UP]: import('#ui/main/ZdlUpMediator').ZdlUpMediator;
}

/** Which screen a computed id means is known only when the game runs. */
export type ScreenMethod<Id> = Id extends keyof ScreenClasses
  ? MethodOf<ScreenClasses[Id]>
  : number extends Id
    ? string
    : never;
export type ScreenArgs<Id, Method> = Id extends keyof ScreenClasses
  ? ArgsOf<ScreenClasses[Id], Method>
  : unknown[];
