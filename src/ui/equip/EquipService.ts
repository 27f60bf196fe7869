import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import type {
  EquipDTO,
  EquipOneKeyReplace_S2C_Msg,
  GetRoleEquip_S2C_Msg,
  RoleEquipReplace_C2S_Msg,
  RoleEquipReplace_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { indexBy } from '#tables/grouping';
import { EquipProxy } from './EquipProxy';

/** Lets the hero wear gear, and keeps what it wears as the server has it. */
export class EquipService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1500, this.roleEquipReplace_S2C);
    this.onReply(1501, this.equipOneKeyReplace_S2C);
    this.onReply(1502, this.getRoleEquip_S2C);
  }

  roleEquipReplace_C2S(request: RoleEquipReplace_C2S_Msg): void {
    this.send(1500, request);
  }

  private roleEquipReplace_S2C({ data }: NetData<RoleEquipReplace_S2C_Msg>): void {
    if (this.checkSuccess(data) && data.equipDto) wear([data.equipDto]);
  }

  /** Wears the best of what is in the bag. */
  equipOneKeyReplace_C2S(): void {
    this.send(1501);
  }

  private equipOneKeyReplace_S2C({ data }: NetData<EquipOneKeyReplace_S2C_Msg>): void {
    wear(data.equipDto);
  }

  getRoleEquip_C2S(): void {
    this.send(1502);
  }

  private getRoleEquip_S2C({ data }: NetData<GetRoleEquip_S2C_Msg>): void {
    const { strongLevel = 0, starLevel = 0, strongDto = [] } = data;
    const strongData = indexBy(strongDto, ({ slot }) => slot!);
    Object.assign(singleton(EquipProxy), { strongLevel, starLevel, strongData });
    wear(data.equipDto);
    dispatch(Events.EQUIP_STARS_LOADED);
    dispatch(Events.EQUIP_STRENGTHEN_LOADED);
  }
}

function wear(records: readonly EquipDTO[] = []): void {
  for (const record of records) singleton(EquipProxy).addEquip(record);
  dispatch(Events.EQUIPS_CHANGED);
}
