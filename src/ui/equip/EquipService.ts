import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EquipDTO,
  EquipOneKeyReplace_S2C_Msg,
  EquipStarUp_C2S_Msg,
  EquipStarUp_S2C_Msg,
  EquipStrongDTO,
  GetRoleEquip_S2C_Msg,
  IntensifyEquip_C2S_Msg,
  IntensifyEquip_S2C_Msg,
  OneKeyIntensifyEquip_S2C_Msg,
  OneKeyStarUp_S2C_Msg,
  RoleEquipReplace_C2S_Msg,
  RoleEquipReplace_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { withoutNulls } from '#framework/values/lists';
import { indexBy } from '#tables/grouping';
import { EquipProxy } from './EquipProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.EQUIP]: EquipService;
  }
}

/** Messages of the worn equipment, its strengthening and its stars. */
export class EquipService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1500, this.roleEquipReplace_S2C);
    this.onReply(1501, this.equipOneKeyReplace_S2C);
    this.onReply(1502, this.getRoleEquip_S2C);
    this.onReply(1503, this.intensifyEquip_S2C);
    this.onReply(1504, this.oneKeyIntensifyEquip_S2C);
    this.onReply(1505, this.equipStarUp_S2C);
    this.onReply(1506, this.oneKeyStarUp_S2C);
  }

  roleEquipReplace_C2S(request: RoleEquipReplace_C2S_Msg): void {
    this.ask(1500, request);
  }

  private roleEquipReplace_S2C({ data }: NetData<RoleEquipReplace_S2C_Msg>): void {
    if (this.checkSuccess(data) && data.equipDto) wear([data.equipDto]);
  }

  /** Puts on the best equipment in the bag. */
  equipOneKeyReplace_C2S(): void {
    this.ask(1501);
  }

  private equipOneKeyReplace_S2C({ data }: NetData<EquipOneKeyReplace_S2C_Msg>): void {
    wear(withoutNulls(data.equipDto));
  }

  getRoleEquip_C2S(): void {
    this.send(1502);
  }

  private getRoleEquip_S2C({ data }: NetData<GetRoleEquip_S2C_Msg>): void {
    const { strongLevel = 0, starLevel = 0, strongDto } = data;
    const strongData = indexBy(withoutNulls(strongDto), ({ slot }) => slot!);
    const forging = { strongLevel, starLevel, strongData, isForgingKnown: true };
    Object.assign(singleton(EquipProxy), forging);
    wear(withoutNulls(data.equipDto));
    dispatch(Events.EQUIP_STARS_LOADED);
    dispatch(Events.EQUIP_STRENGTHEN_LOADED);
  }

  // ---- strengthening of equipment slots

  intensifyEquip_C2S(request: IntensifyEquip_C2S_Msg): void {
    this.ask(1503, request);
  }

  private intensifyEquip_S2C({ data }: NetData<IntensifyEquip_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { soltId: slot, level } = data;
    this.strengthened(data, [{ slot, level }]);
  }

  oneKeyIntensifyEquip_C2S(): void {
    this.ask(1504);
  }

  private oneKeyIntensifyEquip_S2C({ data }: NetData<OneKeyIntensifyEquip_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.strengthened(data, withoutNulls(data.strongDto));
  }

  private strengthened({ strongLevel = 0 }, parts: readonly EquipStrongDTO[] = []): void {
    const proxy = singleton(EquipProxy);
    proxy.strongLevel = strongLevel;
    for (const { slot, level } of parts) proxy.changePart(slot!, { level: level ?? 0 });
    dispatch(Events.EQUIP_STRENGTHENED);
  }

  // ---- stars on equipment slots

  /** Tries to add a star to an equipment slot. Type 1 may fail, type 2 always succeeds. */
  equipStarUp_C2S(request: EquipStarUp_C2S_Msg): boolean {
    return this.askOrAwait(1505, request);
  }

  private equipStarUp_S2C({ data }: NetData<EquipStarUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      dispatch(Events.EQUIP_STAR_REFUSED);
      return;
    }
    const isRaised = data.isSuccess === 1;
    if (isRaised) {
      const proxy = singleton(EquipProxy);
      proxy.starLevel = data.starLevel ?? 0;
      proxy.changePart(data.soltId!, { star: data.star ?? 0 });
    } else showClientTips('升星失败');
    dispatch(Events.EQUIP_STAR_RESULT, isRaised);
  }

  /** Adds stars to equipment slots until the material is used up. */
  oneKeyStarUp_C2S(): void {
    this.ask(1506);
  }

  /** Handles the reply to adding several stars. Its field `level` contains the number of stars. */
  private oneKeyStarUp_S2C({ data }: NetData<OneKeyStarUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const proxy = singleton(EquipProxy);
    proxy.starLevel = data.starLevel ?? 0;
    for (const { slot, level } of withoutNulls(data.strongDto))
      proxy.changePart(slot!, { star: level ?? 0 });
    dispatch(Events.EQUIP_STAR_RESULT);
  }
}

function wear(records: readonly EquipDTO[] = []): void {
  for (const record of records) singleton(EquipProxy).addEquip(record);
  dispatch(Events.EQUIPS_CHANGED);
}
