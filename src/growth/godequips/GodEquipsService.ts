import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ArtifactReplace_C2S_Msg,
  ArtifactReplace_S2C_Msg,
  ArtifactUpgrade_C2S_Msg,
  ArtifactUpgrade_S2C_Msg,
  EquipDTO,
  GetArtifactInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { upperLayers } from '#framework/upperLayers';
import { withoutNulls } from '#framework/values/lists';
import { EquVO } from '#tables/equipment/EquVO';
import { GodEquipsDB } from '#tables/equipment/GodEquipsDB';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { BagProxy } from '#ui/bag/BagProxy';
import { EquipProxy } from '#ui/equip/EquipProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GOD_EQUIPS]: GodEquipsService;
  }
}

/**
 * Messages and state of the god equipment, a second set of gear. Pieces for the same equipment slot differ by tier.
 * Players forge them or find them.
 */
export class GodEquipsService extends Service {
  /** Worn pieces by equipment slot. */
  private _partDict: Partial<Record<number, EquVO>> = {};
  /** Whether the server has sent the worn pieces. */
  private isKnown = false;

  override onRegister(): void {
    super.onRegister();
    this.onReply(2681, this.getArtifactInfo_S2C);
    this.onReply(2682, this.pieceChanged);
    this.onReply(2683, this.pieceChanged);
  }

  getArtifactInfo_C2S(): void {
    this.send(2681);
  }

  private getArtifactInfo_S2C({ data }: NetData<GetArtifactInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this._partDict = {};
    this.isKnown = true;
    for (const record of withoutNulls(data.artifactList)) this.wear(record);
    dispatch(Events.GOD_EQUIPS_LOADED);
  }

  /** Forges the piece of the next tier for an equipment slot. */
  artifactUpgrade_C2S(request: ArtifactUpgrade_C2S_Msg): void {
    this.ask(2682, request);
  }

  /** Puts on the piece of the highest tier that the bag contains for an equipment slot. */
  artifactReplace_C2S(request: ArtifactReplace_C2S_Msg): void {
    this.ask(2683, request);
  }

  private pieceChanged({ data }: NetData<ArtifactUpgrade_S2C_Msg | ArtifactReplace_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.artifact) this.wear(data.artifact);
    dispatch(Events.GOD_EQUIP_CHANGED);
  }

  private wear(record: EquipDTO): void {
    const piece = singleton(GoodsConfigParse).getEquipVOByItemDTO(record);
    if (piece instanceof EquVO) this._partDict[piece.eqpart] = piece;
  }

  // ---- worn pieces

  getEquipByPart(part: number): EquVO | undefined {
    return this._partDict[part];
  }

  /** Returns the tier of the piece worn in an equipment slot, or 0. */
  getLevel(part: number): number {
    return this._partDict[part]?.cfg.level ?? 0;
  }

  /** Returns the tier that the worn pieces in all equipment slots have reached. */
  getSuitLevel(): number {
    return Math.min(...this.parts.map((part) => this.getLevel(part)));
  }

  getReachCount(level: number): number {
    return this.parts.filter((part) => this.getEquipByPart(part) && this.getLevel(part) >= level)
      .length;
  }

  getZdl(): number {
    return this.parts.reduce((sum, part) => sum + (this._partDict[part]?.zdl ?? 0), 0);
  }

  // ---- possible improvements

  /** Returns whether a better piece can be worn or forged for an equipment slot. */
  getStatus(part: number): boolean {
    return this.findBetter(part) !== undefined || this.canForge(part);
  }

  /** Returns the piece of the highest tier in the bag, if it is better than the worn one. */
  findBetter(part: number): EquVO | undefined {
    return singleton(BagProxy).getGodEquipByPart(part, this.getLevel(part), false);
  }

  private canForge(part: number): boolean {
    const cost = singleton(GodEquipsDB).getCfg(part, this.getLevel(part) + 1)?.expend;
    return cost !== undefined && purse.canPay(cost);
  }

  hasBadge(): boolean {
    if (!this.isKnown || !upperLayers.checkModuleOpenByPanelID(ScreenId.GOD_EQUIPS)) return false;
    return this.parts.some((part) => this.getStatus(part));
  }

  /** Returns the pieces in the bag that are not better than the worn ones. */
  getHuishouList(): EquVO[] {
    return singleton(BagProxy)
      .getItemListByType(BagType.GOD_EQUIPMENT)
      .filter((item) => item instanceof EquVO)
      .filter(({ eqpart, cfg }) => this.getLevel(eqpart) >= cfg.level);
  }

  private get parts(): readonly number[] {
    return singleton(EquipProxy).equipPartOrder;
  }
}
