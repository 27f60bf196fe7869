import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  FashionActivation_C2S_Msg,
  FashionActivation_S2C_Msg,
  FashionDan_C2S_Msg,
  FashionDan_S2C_Msg,
  FashionGetInfo_S2C_Msg,
  FashionUpgrade_C2S_Msg,
  FashionUpgrade_S2C_Msg,
  FashionUse_C2S_Msg,
  FashionUse_S2C_Msg,
  PushFashionUse_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { getRoleCloth, getRoleWeapon } from '#world/units/looks';
import { FashionProxy, FashionType } from './FashionProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FASHION]: FashionService;
  }
}

/** Messages of outfits and weapon skins. */
export class FashionService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1870, this.fashionGetInfo_S2C);
    this.onReply(1871, this.fashionActivation_S2C);
    this.onReply(1872, this.fashionUse_S2C);
    this.onReply(1873, this.pushFashionUse_S2C);
    this.onReply(1874, this.fashionUpgrade_S2C);
    this.onReply(1875, this.fashionDan_S2C);
  }

  fashionGetInfo_C2S(): void {
    this.send(1870);
  }

  /** Updates the outfits and weapon skins that the hero owns. The worn ones are part of the role's data. */
  private fashionGetInfo_S2C({ data }: NetData<FashionGetInfo_S2C_Msg>): void {
    singleton(FashionProxy).takeInfo(withoutNulls(data.fashionInfo), withoutNulls(data.danInfo));
    dispatch(Events.FASHION_LOADED);
  }

  fashionActivation_C2S(request: FashionActivation_C2S_Msg): void {
    this.ask(1871, request);
  }

  /** Activates an outfit or a weapon skin, and wears it at once. */
  private fashionActivation_S2C({ data }: NetData<FashionActivation_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { fashionId = 0 } = data;
    singleton(FashionProxy).fashionInfo[fashionId] = 1;
    const type = $DD.Phantommartial[fashionId] ? FashionType.WEAPON : FashionType.ROBE;
    // 0 allows this request immediately after another one, because the player may have changed clothes a moment ago.
    this.send(1872, { type, fashionId }, 0);
    dispatch(Events.FASHION_ACTIVATED);
  }

  /** Wears an outfit or a weapon skin. The id 0 takes it off. */
  fashionUse_C2S(request: FashionUse_C2S_Msg): void {
    this.send(1872, request);
  }

  private fashionUse_S2C({ data }: NetData<FashionUse_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type, curFashionId = 0 } = data;
    const hero = Core.hero!;
    if (type === FashionType.ROBE) hero.clothesIllusion = curFashionId;
    else hero.armsIllusion = curFashionId;
    dress(Core.unitEntity?.unit, type, curFashionId, hero.gender);
    dispatch(Events.FASHION_WORN);
  }

  /** Shows the new outfit or weapon skin of a player on the map, possibly that of the hero. */
  private pushFashionUse_S2C({ data }: NetData<PushFashionUse_S2C_Msg>): void {
    const { roleId, type, curFashionId, curFashionLevel = 0 } = data;
    const unit = singleton(FightController).getEntity(roleId);
    if (!unit) return;
    dress(unit, type, curFashionId, unit.gender);
    if (roleId === Core.hero!.id) setWornLevel(type, curFashionLevel);
  }

  fashionUpgrade_C2S(request: FashionUpgrade_C2S_Msg): void {
    this.ask(1874, request);
  }

  private fashionUpgrade_S2C({ data }: NetData<FashionUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type, curFashionId = 0, curFashionLevel = 0 } = data;
    const { clothesIllusion, armsIllusion } = Core.hero!;
    singleton(FashionProxy).fashionInfo[curFashionId] = curFashionLevel;
    const worn = type === FashionType.ROBE ? clothesIllusion : armsIllusion;
    if (worn === curFashionId) setWornLevel(type, curFashionLevel);
    dispatch(Events.FASHION_ADVANCED);
  }

  fashionDan_C2S(request: FashionDan_C2S_Msg): void {
    this.ask(1875, request);
  }

  private fashionDan_S2C({ data }: NetData<FashionDan_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { curFashionId = 0, curFashionDan = 0 } = data;
    singleton(FashionProxy).danInfo[curFashionId] = curFashionDan;
    dispatch(Events.FASHION_DAN_USED);
  }
}

function dress(unit: GUnit | undefined, type: number, id: number, gender: number): void {
  if (type === FashionType.ROBE) unit?.setCloth(getRoleCloth(gender, id));
  else unit?.setWeapon(getRoleWeapon(gender, id));
}

function setWornLevel(type: number, level: number): void {
  if (type === FashionType.ROBE) Core.hero!.clothesIllusionLevel = level;
  else Core.hero!.armsIllusionLevel = level;
}
