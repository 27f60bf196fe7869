import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import type {
  RuneCaptureBuyItem_S2C_Msg,
  RuneCaptureEnter_C2S_Msg,
  RuneCaptureEnter_S2C_Msg,
  RuneCaptureItemUpdate_S2C_Msg,
  RuneCaptureNoFightInfo_S2C_Msg,
  RuneCaptureResult_S2C_Msg,
  RuneCaptureSweep_S2C_Msg,
  RuneCaptureTargetInfo_S2C_Msg,
  RuneCaptureUpdateCount_S2C_Msg,
  RuneSynthesis_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { Fights } from '#ui/instance/Fights';
import { showGoods } from '#ui/items/showGoods';
import { CaptureFight } from './CaptureFight';
import { CaptureResult } from './captureResults';
import { TreasureModel } from './TreasureModel';

/** Messages for capturing rune fragments from other players. The service of the runes extends this class. */
export class CaptureService extends Service {
  private get treasures(): TreasureModel {
    return singleton(TreasureModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2056, this.runeCaptureTargetInfo_S2C);
    this.onReply(2057, this.runeCaptureBuyItem_S2C);
    this.onReply(2058, this.runeCaptureEnter_S2C);
    this.onReply(2060, this.runeCaptureResult_S2C);
    this.onReply(2061, this.runeCaptureSweep_S2C);
    this.onReply(2062, this.runeCaptureNoFight_S2C);
    this.onReply(2063, this.runeCaptureNoFight_S2C);
    this.onReply(2064, this.runeSynthesis_S2C);
    this.onReply(2065, this.tellRefusal);
    this.onReply(2066, this.runeCaptureItemUpdate_S2C);
    this.onReply(2067, this.runeCaptureUpdateCount_S2C);
  }

  // ---- requests to the server

  /** Requests the players who may have the wanted fragment. */
  runeCaptureTargetInfo_C2S(): void {
    const { item } = this.treasures;
    if (item) this.send(2056, { templateId: item.id });
  }

  runeCaptureBuyItem_C2S(): void {
    this.ask(2057);
  }

  runeCaptureEnter_C2S(target: RuneCaptureEnter_C2S_Msg): void {
    this.ask(2058, target);
  }

  runeCaptureSweep_C2S(target: RuneCaptureEnter_C2S_Msg): void {
    this.ask(2061, target);
  }

  runeCaptureNoFightInfo_C2S(): void {
    this.send(2062);
  }

  runeCaptureNoFightUse_C2S(itemid: string): void {
    this.ask(2063, { itemid });
  }

  runeSynthesis_C2S(itemid: string): void {
    this.ask(2064, { itemid });
  }

  exitRuneCapture_C2S(): void {
    this.send(2065);
  }

  runeCaptureItemUpdate_C2S(): void {
    this.send(2066);
  }

  runeCaptureUpdateCount_C2S(): void {
    this.send(2067);
  }

  // ---- the hero's energy, and players to fight

  private runeCaptureTargetInfo_S2C({ data }: NetData<RuneCaptureTargetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { treasures } = this;
    treasures.setEnergy(data.jingli ?? 0);
    treasures.buyCount = data.buycount ?? 0;
    treasures.targetDic = withoutNulls(data.dto);
    dispatch(Events.RUNE_CAPTURE_STATE_CHANGED);
  }

  private runeCaptureBuyItem_S2C({ data }: NetData<RuneCaptureBuyItem_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.treasures.buyCount = data.buycount ?? 0;
    this.treasures.setEnergy(data.jingli ?? 0);
    dispatch(Events.RUNE_CAPTURE_STATE_CHANGED);
  }

  private runeCaptureItemUpdate_S2C({ data }: NetData<RuneCaptureItemUpdate_S2C_Msg>): void {
    this.treasures.setEnergy(data.jingli);
    dispatch(Events.RUNE_CAPTURE_STATE_CHANGED);
  }

  private runeCaptureUpdateCount_S2C({ data }: NetData<RuneCaptureUpdateCount_S2C_Msg>): void {
    const { treasures } = this;
    treasures.jingli = data.useCount;
    treasures.recoveryTime = data.recoveryTime;
    treasures.replyCount = data.replyCount ?? 0;
    dispatch(Events.RUNE_CAPTURE_STATE_CHANGED);
  }

  // ---- fights for fragments

  private runeCaptureEnter_S2C({ data }: NetData<RuneCaptureEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).enter(new CaptureFight());
    for (const id of [ScreenId.TREASURE_TARGET, ScreenId.ARENA]) toggle(id, -1);
  }

  private runeCaptureResult_S2C({ data }: NetData<RuneCaptureResult_S2C_Msg>): void {
    const fights = singleton(Fights);
    const fight = fights.find(CaptureFight);
    if (!this.checkSuccess(data) || !fight) return;
    fight.isDecided = true;
    const rewards = itemsOf(data.itemDTO);
    const won = this.hasPrey(rewards) ? CaptureResult.WON : CaptureResult.CONSOLED;
    this.showResult(data.suc ? won : CaptureResult.LOST, rewards, fight);
    fights.leaveWithout(ScreenId.TREASURE_RESULT, fight);
  }

  private runeCaptureSweep_S2C({ data }: NetData<RuneCaptureSweep_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const rewards = itemsOf(data.itemDTO);
    const isFound = this.hasPrey(rewards);
    this.showResult(isFound ? CaptureResult.SWEPT : CaptureResult.SWEPT_IN_VAIN, rewards);
    dispatch(Events.RUNE_CAPTURE_ITEMS_CHANGED);
  }

  private hasPrey(rewards: readonly ItemVO[]): boolean {
    return rewards.some(({ cfg }) => cfg.id === this.treasures.item?.id);
  }

  private showResult(result: number, rewards: readonly ItemVO[], fight?: CaptureFight): void {
    mediatorExec(ScreenId.TREASURE_RESULT, false, 'setData', true, result, rewards, fight);
    this.runeCaptureTargetInfo_C2S();
    // The energy is requested, too, because only that reply contains the time at which the spent energy is restored.
    this.runeCaptureUpdateCount_C2S();
  }

  // ---- protection from capture, and finished runes

  private runeCaptureNoFight_S2C({ data }: NetData<RuneCaptureNoFightInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.treasures.noFightTime = data.time ?? 0;
    dispatch(Events.RUNE_CAPTURE_NO_FIGHT_CHANGED);
  }

  private runeSynthesis_S2C({ data }: NetData<RuneSynthesis_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.itemid) showGoods([[data.itemid, 1]]);
    dispatch(Events.RUNE_CAPTURE_ITEMS_CHANGED);
  }
}

const itemsOf = (records: RuneCaptureResult_S2C_Msg['itemDTO']): ItemVO[] =>
  singleton(GoodsConfigParse)
    .getItemsByItemDTOs(records)
    .filter((item) => item !== undefined);
