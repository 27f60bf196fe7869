import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO3,
  GetSpiritPetInfo_S2C_Msg,
  SpiritPetActivation_C2S_Msg,
  SpiritPetActivation_S2C_Msg,
  SpiritPetHuanhua_C2S_Msg,
  SpiritPetHuanhua_S2C_Msg,
  SpiritPetHuanhuaJinjie_C2S_Msg,
  SpiritPetHuanhuaJinjie_S2C_Msg,
  SpiritPetLevelUp_C2S_Msg,
  SpiritPetLevelUp_S2C_Msg,
  SpiritPetUpgrade_C2S_Msg,
  SpiritPetUpgrade_S2C_Msg,
  SpiritPetUseDan_C2S_Msg,
  SpiritPetUseDan_S2C_Msg,
  UpdateHeroSpiritPet_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import { showActivation } from '#world/showActivation';
import { ElementEditer } from '#world/units/ElementEditer';
import { SpiritPetProxy } from './SpiritPetProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SPIRIT_PET]: SpiritPetService;
  }
}

/** Value with which the popup for a new spirit pet shows the pet as a moving figure */
const FIGURE = 2;

export class SpiritPetService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2641, this.getSpiritPetInfo_S2C);
    this.onReply(2642, this.spiritPetLevelUp_S2C);
    this.onReply(2643, this.spiritPetActivation_S2C, isAnswer);
    this.onReply(2644, this.spiritPetHuanhua_S2C);
    this.onReply(2645, this.spiritPetUseDan_S2C);
    this.onReply(2646, this.spiritPetHuanhuaJinjie_S2C);
    this.onReply(2647, this.updateHeroSpiritPet_S2C);
    this.onReply(2648, this.spiritPetUpgrade_S2C);
  }

  getSpiritPetInfo_C2S(): void {
    this.send(2641);
  }

  private getSpiritPetInfo_S2C({ data }: NetData<GetSpiritPetInfo_S2C_Msg>): void {
    const spirits = singleton(SpiritPetProxy);
    spirits.curLevel = data.curLevel;
    spirits.exp = data.exp;
    copy(withoutNulls(data.huanhuaInfo), spirits.huanhuaInfo);
    copy(withoutNulls(data.danInfo), spirits.danInfo);
    for (const { key = 0, value = 0 } of withoutNulls(data.fzInfo)) {
      singleton(SpiritPetDB).updateFzLevel(key, value);
    }
    spirits.isGetData = true;
    dispatch(Events.SPIRIT_PET_LOADED);
  }

  // ---- level of the spirit pets

  spiritPetLevelUp_C2S(request: SpiritPetLevelUp_C2S_Msg): boolean {
    return this.askOrAwait(2642, request);
  }

  private spiritPetLevelUp_S2C({ data }: NetData<SpiritPetLevelUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      dispatch(Events.SPIRIT_PET_LEVEL_FAILED);
      return;
    }
    const spirits = singleton(SpiritPetProxy);
    const { curLevel = spirits.curLevel, exp = 0, baoji = 0 } = data;
    const gained = curLevel - spirits.curLevel;
    Object.assign(spirits, { curLevel, exp, baoji });
    dispatch(Events.SPIRIT_PET_LEVEL_CHANGED, gained);
  }

  // ---- kinds of spirit pets

  spiritPetActivation_C2S(request: SpiritPetActivation_C2S_Msg): void {
    this.ask(2643, request);
  }

  /** Activates a spirit pet, which accompanies the hero at once. The server sends the first one without a request. */
  private spiritPetActivation_S2C({ data }: NetData<SpiritPetActivation_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id = 0 } = data;
    singleton(SpiritPetProxy).huanhuaInfo[id] = 1;
    dispatch(Events.SPIRIT_PET_SKIN_ACTIVATED);
    this.spiritPetHuanhua_C2S({ id });
    this.getSpiritPetInfo_C2S();
    showNewSpiritPet(id);
  }

  spiritPetHuanhua_C2S(request: SpiritPetHuanhua_C2S_Msg): void {
    this.send(2644, request);
  }

  private spiritPetHuanhua_S2C({ data }: NetData<SpiritPetHuanhua_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id = 0 } = data;
    const hero = Core.hero!;
    hero.spiritPetId = id;
    dispatch(Events.SPIRIT_PET_SKIN_SHOWN);
    singleton(ElementEditer).changeMiniPet(hero.id, id);
  }

  /** Shows the new spirit pet of another player on the map. */
  private updateHeroSpiritPet_S2C({ data }: NetData<UpdateHeroSpiritPet_S2C_Msg>): void {
    const { id, huanhuaId } = data;
    if (id !== Core.hero!.id) singleton(ElementEditer).changeMiniPet(id, huanhuaId);
  }

  spiritPetHuanhuaJinjie_C2S(request: SpiritPetHuanhuaJinjie_C2S_Msg): void {
    this.ask(2646, request);
  }

  private spiritPetHuanhuaJinjie_S2C({ data }: NetData<SpiritPetHuanhuaJinjie_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id = 0, level = 1 } = data;
    singleton(SpiritPetProxy).huanhuaInfo[id] = level;
    dispatch(Events.SPIRIT_PET_SKIN_ADVANCED);
  }

  spiritPetUseDan_C2S(request: SpiritPetUseDan_C2S_Msg): void {
    this.ask(2645, request);
  }

  private spiritPetUseDan_S2C({ data }: NetData<SpiritPetUseDan_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(SpiritPetProxy).danInfo[data.id ?? 0] = data.count;
    dispatch(Events.SPIRIT_PET_DAN_USED);
  }

  // ---- groups of spirit pets

  spiritPetUpgrade_C2S(request: SpiritPetUpgrade_C2S_Msg): void {
    this.ask(2648, request);
  }

  private spiritPetUpgrade_S2C({ data }: NetData<SpiritPetUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(SpiritPetDB).updateFzLevel(data.group ?? 0, data.fzLv ?? 0);
    dispatch(Events.SPIRIT_PET_FATE_UPGRADED);
  }
}

export function showNewSpiritPet(kind: number): void {
  const { pak, name } = singleton(SpiritPetProxy).getStageCfg(kind, 1)!;
  const look = [`${pak}_ui`, `获得${name}`, FIGURE] as const;
  showActivation('m_hero', ...look);
}

function copy(entries: readonly EntryDTO3[] = [], to: Partial<Record<number, number>>): void {
  for (const { key = 0, value = 0 } of entries) to[key] = value;
}

const isAnswer = (
  reply: SpiritPetActivation_S2C_Msg,
  { id }: SpiritPetActivation_C2S_Msg,
): boolean => !reply.id || reply.id === id;
