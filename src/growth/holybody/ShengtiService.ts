import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO3,
  GetShengtiInfo_S2C_Msg,
  ShengtiUpgrade_C2S_Msg,
  ShengtiUpgrade_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { upperLayers } from '#framework/upperLayers';
import { withoutNulls } from '#framework/values/lists';
import { ShengtiDB } from '#tables/body/ShengtiDB';
import { purse } from '#tables/purse';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SHENGTI]: ShengtiService;
  }
}

/** Messages and state of the holy body. It consists of several lights, which the player upgrades one by one. */
export class ShengtiService extends Service {
  /** Level of each light, by its type. */
  private _infos: Partial<Record<number, number>> = {};
  /** Whether the server has sent the levels. */
  private isKnown = false;

  override onRegister(): void {
    super.onRegister();
    this.onReply(2721, this.getShengtiInfo_S2C);
    this.onReply(2722, this.shengtiUpgrade_S2C);
  }

  getShengtiInfo_C2S(): void {
    this.send(2721);
  }

  private getShengtiInfo_S2C({ data }: NetData<GetShengtiInfo_S2C_Msg>): void {
    this._infos = {};
    this.isKnown = true;
    for (const entry of withoutNulls(data.shengtiList)) this.setLevel(entry);
    dispatch(Events.SHENGTI_LOADED);
  }

  shengtiUpgrade_C2S(request: ShengtiUpgrade_C2S_Msg): void {
    this.ask(2722, request);
  }

  private shengtiUpgrade_S2C({ data }: NetData<ShengtiUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.shengti) return;
    this.setLevel(data.shengti);
    dispatch(Events.SHENGTI_UPGRADED);
  }

  private setLevel({ key = 0, value = 0 }: EntryDTO3): void {
    this._infos[key] = value;
  }

  getLevelByType(type: number): number {
    return this._infos[type] ?? 0;
  }

  /** Returns whether a light of the holy body has a next level, and the bag contains its price. */
  getStatus(type: number): boolean {
    const next = singleton(ShengtiDB).getCfg(type, this.getLevelByType(type) + 1);
    return next !== undefined && purse.canPay(next.cost);
  }

  hasBadge(): boolean {
    if (!this.isKnown || !upperLayers.checkModuleOpenByPanelID(ScreenId.SHENGTI)) return false;
    return singleton(ShengtiDB)
      .getTabs()
      .some(({ type }) => this.getStatus(type));
  }

  /** Returns the attributes of all lights together, without shares of damage. Undefined before the first level. */
  getAttrinfos(): Property | undefined {
    const bag: Property = {};
    for (const { type } of singleton(ShengtiDB).getTabs()) {
      const level = this.getLevelByType(type);
      const row = level > 0 && singleton(ShengtiDB).getCfg(type, level);
      if (row) singleton(RoleDB).addProperties(bag, row);
    }
    const { harmAdd, harmReduce, ...attributes } = bag;
    return Object.keys(attributes).length > 0 ? attributes : undefined;
  }
}
