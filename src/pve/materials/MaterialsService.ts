import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  AncientDTO,
  BuyCount_C2S_Msg,
  BuyCount_S2C_Msg,
  EnterFubenMaterials_C2S_Msg,
  EnterFubenMaterials_S2C_Msg,
  EnterPalace_S2C_Msg,
  ExitFubenMaterials_S2C_Msg,
  ExitPalace_S2C_Msg,
  FinishedAncient_C2S_Msg,
  FinishedAncient_S2C_Msg,
  GetAllMaterials_S2C_Msg,
  GetAncientInfo_S2C_Msg,
  ItemDTO,
  MaterialsDTO,
  PalaceInit_S2C_Msg,
  PalaceReward_S2C_Msg,
  RefreshAncient_C2S_Msg,
  RefreshAncient_S2C_Msg,
  RefushPalaceBoss_S2C_Msg,
  ResultFubenMaterials_S2C_Msg,
  ResultPalace_S2C_Msg,
  StartAncient_C2S_Msg,
  StartAncient_S2C_Msg,
  SweepFubenMaterials_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { MapType } from '#tables/map/MapType';
import { MainTaskState } from '#tables/task/MainTaskCfg';
import { Fights } from '#ui/instance/Fights';
import { reopen } from '#ui/instance/reopen';
import { FubenPalaceModel } from '../palace/FubenPalaceModel';
import { PalaceFight } from '../palace/PalaceFight';
import { TaskProxy } from '../tasks/TaskProxy';
import { inBoardOrder } from './dispatchState';
import { FubenMaterialsModel } from './FubenMaterialsModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MATERIALS]: MaterialsService;
  }
}

const itemsOf = (items?: readonly ItemDTO[]): ItemVO[] =>
  singleton(GoodsConfigParse)
    .getItemsByItemDTOs(items)
    .filter((item) => item !== undefined);

/** Messages of material dungeons, errands and the treasure palace. */
export class MaterialsService extends Service {
  private get model(): FubenMaterialsModel {
    return singleton(FubenMaterialsModel);
  }

  private get palace(): FubenPalaceModel {
    return singleton(FubenPalaceModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1551, this.getAllMaterials_S2C);
    this.onReply(1552, this.enterFubenMaterials_S2C);
    this.onReply(1553, this.exitFubenMaterials_S2C);
    this.onReply(1554, this.resultFubenMaterials_S2C);
    this.onReply(1555, this.sweepFubenMaterials_S2C);
    this.onReply(1556, this.buyCount_S2C);
    this.onReply(1560, this.getAncientInfo_S2C);
    this.onReply(1561, this.startAncient_S2C);
    this.onReply(1562, this.finishedAncient_S2C);
    this.onReply(1563, this.refreshAncient_S2C);
    this.onReply(1570, this.palaceInit_S2C);
    this.onReply(1571, this.enterPalace_S2C);
    this.onReply(1572, this.refushPalaceBoss_S2C);
    this.onReply(1573, this.exitPalace_S2C);
    this.onReply(1574, this.resultPalace_S2C);
    this.onReply(1575, this.palaceReward_S2C);
  }

  // ---- dungeons

  getAllMaterials_C2S(): void {
    this.send(1551);
  }

  enterFubenMaterials_C2S(request: EnterFubenMaterials_C2S_Msg): void {
    this.ask(1552, request);
  }

  exitFubenMaterials_C2S(): void {
    this.send(1553);
  }

  sweepFubenMaterials_C2S(): void {
    this.ask(1555);
  }

  buyCount_C2S(request: BuyCount_C2S_Msg): void {
    this.ask(1556, request);
  }

  private getAllMaterials_S2C({ data }: NetData<GetAllMaterials_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.fubenData = {};
    this.keep(data.dto);
  }

  private enterFubenMaterials_S2C({ data }: NetData<EnterFubenMaterials_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    model.curID = data.id ?? 0;
    singleton(TaskProxy).preMapID = Core.mapId;
    getProxySync(ServiceId.MAP)?.changeMapBefore();
    singleton(Fights).enter({
      mapType: MapType.INSTANCE,
      exit: () => this.exitFubenMaterials_C2S(),
    });
  }

  private exitFubenMaterials_S2C({ data }: NetData<ExitFubenMaterials_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    dispatch(Events.MATERIAL_DUNGEONS_CHANGED);
    if (this.model.updateSteak() && !this.isFieldNeeded()) reopen(ScreenId.FUBEN_MATERIALS);
  }

  /** Returns whether an open screen would delay automatic stages, or hide the reward of the main task. */
  private isFieldNeeded(): boolean {
    const { isAutoGuanKa, curMainTask } = singleton(TaskProxy);
    return isAutoGuanKa || curMainTask?.state === MainTaskState.DONE;
  }

  private resultFubenMaterials_S2C({ data }: NetData<ResultFubenMaterials_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).showResult(data.win ?? false, itemsOf(data.itemDTO));
    this.keep(data.group && [data.group]);
  }

  private sweepFubenMaterials_S2C({ data }: NetData<SweepFubenMaterials_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showGetRewards(itemsOf(data.itemDTO));
    this.keep(data.group);
  }

  private buyCount_S2C({ data }: NetData<BuyCount_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type = 0, count = 0, buyCount: buycount = 0 } = data;
    this.keep([{ ...this.model.recordOf(type), count, buycount }]);
  }

  private keep(groups: readonly MaterialsDTO[] = []): void {
    for (const group of groups) this.model.fubenData[Number(group.type)] = group;
    dispatch(Events.MATERIAL_DUNGEONS_CHANGED);
  }

  // ---- errands

  getAncientInfo_C2S(): void {
    this.send(1560);
  }

  startAncient_C2S(request: StartAncient_C2S_Msg): void {
    this.ask(1561, request);
  }

  finishedAncient_C2S(request: FinishedAncient_C2S_Msg): void {
    this.ask(1562, request);
  }

  refreshAncient_C2S(request: RefreshAncient_C2S_Msg): void {
    this.ask(1563, request);
  }

  private getAncientInfo_S2C({ data }: NetData<GetAncientInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.count = data.count ?? 0;
    this.model.freeCount = data.freeCount ?? 0;
    this.sort(data.dto);
  }

  private startAncient_S2C({ data: { code, dto } }: NetData<StartAncient_S2C_Msg>): void {
    if (!this.checkSuccess({ code })) return;
    toggle(ScreenId.YUANGU_PAIQIAN, -1);
    const { model } = this;
    model.count++;
    this.sort(model.taskList.map((task) => (dto && task.id === dto.id ? dto : task)));
  }

  private finishedAncient_S2C({ data }: NetData<FinishedAncient_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    model.count = data.count ?? 0;
    const others = model.taskList.filter(({ id }) => id !== data.id);
    this.sort(data.dto ? [...others, data.dto] : others);
    showGetRewards(itemsOf(data.rewards));
  }

  private refreshAncient_S2C({ data }: NetData<RefreshAncient_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.freeCount = data.freeCount ?? 0;
    this.sort(data.dto);
  }

  /** Replaces the errands, and sorts them for the screen. */
  private sort(tasks: readonly AncientDTO[] = []): void {
    this.model.taskList = inBoardOrder(tasks);
    dispatch(Events.ANCIENT_DISPATCH_CHANGED);
  }

  // ---- the treasure palace

  palaceInit_C2S(): void {
    this.send(1570);
  }

  enterPalace_C2S(): void {
    this.ask(1571);
  }

  exitPalace_C2S(): void {
    this.send(1573);
  }

  resultPalace_C2S(): void {
    this.send(1574);
  }

  palaceReward_C2S(): void {
    this.send(1575);
  }

  /**
   * Starts or ends the visit to the treasure palace. This message can't contain the real end of the visit: 0 means that
   * there is no visit, any other value that the hero may still return to it.
   */
  private palaceInit_S2C({ data }: NetData<PalaceInit_S2C_Msg>): void {
    const { palace } = this;
    palace.endTime = data.endTime ? palace.endTime || data.endTime : 0;
    dispatch(Events.PALACE_CHANGED);
  }

  private enterPalace_S2C({ data }: NetData<EnterPalace_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.palace.endTime = data.endTime ?? 0;
    this.palace.bossNum = data.bossNum ?? 0;
    singleton(Fights).enter(new PalaceFight());
  }

  private refushPalaceBoss_S2C({ data }: NetData<RefushPalaceBoss_S2C_Msg>): void {
    this.palace.bossNum = data.bossNum ?? 0;
    dispatch(Events.PALACE_CHANGED);
  }

  private exitPalace_S2C({ data }: NetData<ExitPalace_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.palace.endTime = 0;
  }

  private resultPalace_S2C({ data }: NetData<ResultPalace_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(Fights).showResult(true, itemsOf(data.itemDTO));
  }

  private palaceReward_S2C({ data }: NetData<PalaceReward_S2C_Msg>): void {
    this.palace.showGains(itemsOf(data.itemDTO));
  }
}
