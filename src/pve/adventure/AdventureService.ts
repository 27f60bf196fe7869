import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  AdventureAnswer_S2C_Msg,
  AdventureChallenge_S2C_Msg,
  AdventureData_S2C_Msg,
  AdventureExit_S2C_Msg,
  AdventureGetReward_S2C_Msg,
  AdventureReault_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { isForPatrons } from '#tables/dungeon/EncounterKind';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { AdventureFight } from './AdventureFight';
import { AdventureProxy } from './AdventureProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ADVENTURE]: AdventureService;
  }
}

const DONE = 1;

/** Receives the encounters that the server sends, one at a time. */
export class AdventureService extends Service {
  private get adventure(): AdventureProxy {
    return singleton(AdventureProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1801, this.adventureData_S2C);
    this.onReply(1802, this.adventureAnswer_S2C);
    this.onReply(1803, this.adventureChallenge_S2C);
    this.onReply(1804, this.adventureExit_S2C);
    this.onReply(1805, this.adventureReault_S2C);
    this.onReply(1806, this.adventureGetReward_S2C);
  }

  adventureData_C2S(): void {
    this.send(1801);
  }

  adventureAnswer_C2S(answerIndex: number): boolean {
    return this.askOnce(1802, { answerIndex });
  }

  adventureChallenge_C2S(adventureId: number): void {
    this.ask(1803, { adventureId });
  }

  adventureExit_C2S(): void {
    this.send(1804);
  }

  adventureGetReward_C2S(db: boolean): void {
    this.ask(1806, { db });
  }

  private adventureData_S2C({ data }: NetData<AdventureData_S2C_Msg>): void {
    const { adventureID = 0, adventureState, itemDTO = [], rechargeYb = 0 } = data;
    Object.assign(this.adventure, {
      adventureID: adventureState === DONE ? 0 : adventureID,
      rewardList: itemDTO,
      rechargeYb,
    });
    dispatch(Events.ADVENTURE_DATA_CHANGED);
    this.adventure.showTips();
  }

  private adventureAnswer_S2C({ data }: NetData<AdventureAnswer_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.adventure.rewardList = data.itemDTO ?? [];
    this.adventure.finish();
    dispatch(Events.ADVENTURE_ANSWERED);
  }

  private adventureChallenge_S2C({ data }: NetData<AdventureChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).enter(new AdventureFight());
  }

  private adventureExit_S2C({ data }: NetData<AdventureExit_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.adventure.showTips();
  }

  private adventureReault_S2C({ data }: NetData<AdventureReault_S2C_Msg>): void {
    if (data.win) this.adventure.finish();
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO);
    singleton(Fights).showResult(data.win, rewards);
  }

  private adventureGetReward_S2C({ data }: NetData<AdventureGetReward_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.adventure.finish();
    else if (isForPatrons(this.adventure.encounter?.pretype)) Core.charge();
  }
}
