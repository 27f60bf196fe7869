import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetPetInfo_S2C_Msg,
  PetActivation_C2S_Msg,
  PetActivation_S2C_Msg,
  PetChange_C2S_Msg,
  PetChange_S2C_Msg,
  PetEquipInfo_S2C_Msg,
  PetEquipUpgrade_C2S_Msg,
  PetEquipUpgrade_S2C_Msg,
  PetLevelUpgrade_C2S_Msg,
  PetLevelUpgrade_S2C_Msg,
  PetUpgrade_C2S_Msg,
  PetUpgrade_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { PetModel } from './PetModel';
import { showNewPet } from './showNewPet';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.PET]: PetService;
  }
}

export class PetService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1771, this.getPetInfo_S2C);
    this.onReply(1772, this.petUpgrade_S2C);
    this.onReply(1773, this.petActivation_S2C);
    this.onReply(1774, this.petChange_S2C);
    this.onReply(1775, this.petEquipInfo_S2C);
    this.onReply(1777, this.petEquipUpgrade_S2C);
    this.onReply(1778, this.petLevelUpgrade_S2C);
  }

  // ---- the pet

  getPetInfo_C2S(): void {
    this.send(1771);
  }

  private getPetInfo_S2C({ data }: NetData<GetPetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.petDTO) return;
    const model = singleton(PetModel);
    model.isGetData = true;
    model.pet.decode(data.petDTO);
  }

  petUpgrade_C2S(request: PetUpgrade_C2S_Msg): boolean {
    return this.askOrAwait(1772, request);
  }

  private petUpgrade_S2C({ data }: NetData<PetUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      dispatch(Events.PET_LEVEL_FAILED);
      return;
    }
    const model = singleton(PetModel);
    const { pet } = model;
    const { level = pet.level, exp = 0, baoJi = 0 } = data;
    const isHigher = level !== pet.level;
    Object.assign(pet, { level, exp });
    model.baoji = baoJi;
    if (!isHigher && exp > 0) dispatch(Events.PET_EXP_CHANGED);
    else dispatch(Events.PET_LEVELLED_UP, 1);
    if (isHigher) dispatch(Events.PET_SKILLS_CHANGED);
  }

  // ---- looks of the pet

  petActivation_C2S(request: PetActivation_C2S_Msg): void {
    this.ask(1773, request);
  }

  /** Activates a look, which the pet wears at once. */
  private petActivation_S2C({ data }: NetData<PetActivation_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { petId = 0 } = data;
    singleton(PetModel).fashionInfo[petId] ??= 1;
    this.petChange_C2S({ petId });
    dispatch(Events.PET_ACTIVATED);
    showNewPet(petId);
  }

  petChange_C2S(request: PetChange_C2S_Msg): void {
    this.send(1774, request);
  }

  private petChange_S2C({ data }: NetData<PetChange_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { petId = 0 } = data;
    singleton(PetModel).pet.templateId = petId;
    dispatch(Events.PET_SWITCHED);
  }

  petLevelUpgrade_C2S(request: PetLevelUpgrade_C2S_Msg): void {
    this.ask(1778, request);
  }

  private petLevelUpgrade_S2C({ data }: NetData<PetLevelUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { petId = 0 } = data;
    const { fashionInfo } = singleton(PetModel);
    fashionInfo[petId] = (fashionInfo[petId] ?? 1) + 1;
    dispatch(Events.PET_SKIN_ADVANCED);
  }

  // ---- gear of the pet

  petEquipInfo_C2S(): void {
    this.send(1775);
  }

  private petEquipInfo_S2C({ data }: NetData<PetEquipInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    for (const record of withoutNulls(data.petEquipList)) singleton(PetModel).addEquip(record);
    dispatch(Events.PET_EQUIP_CHANGED);
  }

  petEquipUpgrade_C2S(request: PetEquipUpgrade_C2S_Msg): void {
    this.ask(1777, request);
  }

  private petEquipUpgrade_S2C({ data }: NetData<PetEquipUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.petEquip) singleton(PetModel).addEquip(data.petEquip);
    dispatch(Events.PET_EQUIP_CHANGED);
  }
}
