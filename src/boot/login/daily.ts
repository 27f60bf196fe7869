import { ServiceId } from '#framework/core/ServiceId';
import type { RequestStep } from './requests';

/** Requests for data that change every day, in their order. */
const DAILY_STEPS: readonly RequestStep[] = [
  [ServiceId.VITALITY, 'getDailyTasksInfo_C2S', 'getMainGoalsInfo_C2S'],
  [ServiceId.MATERIALS, 'getAllMaterials_C2S'],
  [ServiceId.FOURTEEN_LOGIN, 'fourteenLoginGetInfo_C2S'],
  [ServiceId.TRIBE_CALL_BOSS, 'tribeCallBossInfo_C2S'],
  [ServiceId.TRIBE, 'tribeALLBoss_C2S', 'tribeGetInfo_C2S'],
  [ServiceId.WELFARE, 'signInGetInfo_C2S', 'signInTimeInfo_C2S'],
  [ServiceId.TITLE, 'titleGetInfo_C2S'],
  [ServiceId.ALL_ACTIVITY, 'allActivityGetInfo_C2S'],
  [ServiceId.GIFT_ACTIVITY, 'giftActivityGetInfo_C2S'],
  [ServiceId.VIP_CARD, 'privilegeCardGetInfo_C2S'],
  [ServiceId.GROW_FUND, 'jijinGetInfo_C2S'],
  [ServiceId.EVERY_CHARGE, 'rechargeDailyGetInfo_C2S'],
  [ServiceId.MORE_CHARGE, 'moreRechargeGetInfo_C2S'],
  [ServiceId.SEVEN_ACTIVITY, 'sevenActivityGetInfo_C2S'],
  [ServiceId.TOWER, 'sevenTowerGetInfo_C2S'],
  [ServiceId.CHAT, 'playerChatCount_C2S'],
  [ServiceId.RUNE, 'runeCaptureItemUpdate_C2S'],
  [ServiceId.LUN_XUN, 'getInfo_C2S'],
  [ServiceId.VIP, 'vipBossGetInfo_C2S'],
  [ServiceId.LOTTERY, 'getLotteryAllGroup_C2S'],
  [ServiceId.CHAOZHI_GIFT, 'chargeBagGetInfo_C2S'],
  [ServiceId.VQ_CHARGE_BAG, 'vqChargeBagGetInfo_C2S'],
  [ServiceId.MONEY_TREE, 'moneyTreeGetInfo_C2S'],
  [ServiceId.ZERO_BAG, 'zeroBagInfo_C2S'],
  [ServiceId.GROUP_PURCHASE, 'groupPurchaseInfo_C2S'],
  [ServiceId.CHECKER_BOARD, 'checkerBoardInfo_C2S'],
  [ServiceId.ZERO_GIFT, 'zeroGiftInfo_C2S'],
  [ServiceId.SEVEN_DAY_TARGET, 'sevTargetInfo_C2S'],
  [ServiceId.UP_RANK, 'upRankGetInfo_C2S'],
];

const MARRIED_STEP: RequestStep = [
  ServiceId.MARRIAGE,
  'marriageTaskInfo_C2S',
  'marriageFubenInfo_C2S',
];

export const dailySteps = (isMarried: boolean): readonly RequestStep[] =>
  isMarried ? [...DAILY_STEPS, MARRIED_STEP] : DAILY_STEPS;
