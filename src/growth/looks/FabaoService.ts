import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO3,
  FabaoActivation_C2S_Msg,
  FabaoActivation_S2C_Msg,
  FabaoDan_C2S_Msg,
  FabaoDan_S2C_Msg,
  FabaoGetInfo_S2C_Msg,
  FabaoUpgrade_C2S_Msg,
  FabaoUpgrade_S2C_Msg,
  FabaoUse_C2S_Msg,
  FabaoUse_S2C_Msg,
  FazhenUpgrade_C2S_Msg,
  FazhenUpgrade_S2C_Msg,
  PushFabaoUse_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { FashionDB } from '#tables/looks/FashionDB';
import { showActivation } from '#world/showActivation';
import { ElementEditer } from '#world/units/ElementEditer';
import { getFabaoUI } from '#world/units/looks';
import { FabaoModel } from './FabaoModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FABAO]: FabaoService;
  }
}

const FIGURE = 2;

/** Messages of the magic treasures, which float beside their owners. */
export class FabaoService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2951, this.fabaoGetInfo_S2C);
    this.onReply(2952, this.fabaoActivation_S2C);
    this.onReply(2953, this.fabaoUse_S2C);
    this.onReply(2954, this.pushFabaoUse_S2C);
    this.onReply(2955, this.fabaoUpgrade_S2C);
    this.onReply(2956, this.fabaoDan_S2C);
    this.onReply(2957, this.fazhenUpgrade_S2C);
  }

  fabaoGetInfo_C2S(): void {
    this.send(2951);
  }

  /** Stores the levels and pills of the hero's treasures. Which one the hero wears is part of the role's data. */
  private fabaoGetInfo_S2C({ data }: NetData<FabaoGetInfo_S2C_Msg>): void {
    singleton(FabaoModel).takeInfo(withoutNulls(data.fashionInfo), withoutNulls(data.danInfo));
    for (const formation of withoutNulls(data.fzInfo)) setFormation(formation);
    dispatch(Events.FABAO_LOADED);
  }

  fabaoActivation_C2S(request: FabaoActivation_C2S_Msg): void {
    this.ask(2952, request);
  }

  /** Activates a treasure, and wears it at once. */
  private fabaoActivation_S2C({ data }: NetData<FabaoActivation_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { fabaoId = 0 } = data;
    singleton(FabaoModel).fashionInfo[fabaoId] = 1;
    this.send(2953, { fabaoId }, 0);
    const text = `获得${$DD.Fabao[fabaoId]?.name}`;
    const figure = getFabaoUI(fabaoId, 1);
    showActivation('m_fabao', figure, text, FIGURE);
    dispatch(Events.FABAO_ACTIVATED);
  }

  /** Wears a treasure. The id 0 takes it off. */
  fabaoUse_C2S(request: FabaoUse_C2S_Msg): void {
    this.send(2953, request);
  }

  private fabaoUse_S2C({ data }: NetData<FabaoUse_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    takeAlong(data.fabaoId ?? 0);
    dispatch(Events.FABAO_USED);
  }

  /** Shows the new treasure of a player on the map, possibly that of the hero. */
  private pushFabaoUse_S2C({ data }: NetData<PushFabaoUse_S2C_Msg>): void {
    const { roleId, fabaoId, curFabaoLevel = 0 } = data;
    if (roleId !== Core.hero!.id) {
      singleton(ElementEditer).changeFabao(roleId, fabaoId, curFabaoLevel);
    } else if (Core.unitEntity?.unit) takeAlong(fabaoId);
  }

  fabaoUpgrade_C2S(request: FabaoUpgrade_C2S_Msg): void {
    this.ask(2955, request);
  }

  private fabaoUpgrade_S2C({ data }: NetData<FabaoUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { fabaoId = 0, curFabaoLevel = 0 } = data;
    singleton(FabaoModel).fashionInfo[fabaoId] = curFabaoLevel;
    dispatch(Events.FABAO_ADVANCED);
  }

  fabaoDan_C2S(request: FabaoDan_C2S_Msg): void {
    this.ask(2956, request);
  }

  private fabaoDan_S2C({ data }: NetData<FabaoDan_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { fabaoId = 0, curFashionDan = 0 } = data;
    singleton(FabaoModel).danInfo[fabaoId] = curFashionDan;
    dispatch(Events.FABAO_DAN_USED);
  }

  fazhenUpgrade_C2S(request: FazhenUpgrade_C2S_Msg): void {
    this.ask(2957, request);
  }

  private fazhenUpgrade_S2C({ data }: NetData<FazhenUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    setFormation({ key: data.group, value: data.fzLv });
    dispatch(Events.FAZHEN_UPGRADED);
  }
}

function setFormation({ key = 0, value = 0 }: EntryDTO3): void {
  const formation = singleton(FashionDB).fazhenList[key];
  if (formation) formation.level = value;
}

function takeAlong(fabaoId: number): void {
  const hero = Core.hero!;
  const level = singleton(FabaoModel).fashionInfo[fabaoId];
  hero.fabao = level === undefined ? [fabaoId] : [fabaoId, level];
  singleton(ElementEditer).changeFabao(hero.id, fabaoId, level);
}
