import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  AbilityUpgrade_C2S_Msg,
  AbilityUpgrade_S2C_Msg,
  GetAbilityInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { ShenShuDB } from '#tables/body/ShenShuDB';
import { $DD } from '#tables/DD';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SHEN_SHU]: ShenShuService;
  }
}

/** Messages of the divine arts. Their state is in `ShenShuGroup`. */
export class ShenShuService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2741, this.getAbilityInfo_S2C);
    this.onReply(2742, this.abilityUpgrade_S2C);
  }

  getAbilityInfo_C2S(): void {
    this.send(2741);
  }

  private getAbilityInfo_S2C({ data }: NetData<GetAbilityInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    for (const { key, value } of withoutNulls(data.shenshuLevel)) setArtLevel(key, value);
    for (const id of data.shenjueIds ?? []) setBook(id);
    dispatch(Events.SHENSHU_CHANGED);
  }

  /** Upgrades a book to its next level. The request identifies the book by the table row of its current level. */
  abilityUpgrade_C2S(request: AbilityUpgrade_C2S_Msg): void {
    this.ask(2742, request);
  }

  private abilityUpgrade_S2C({ data }: NetData<AbilityUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    setArtLevel(data.type, data.level);
    setBook(data.shenjueId);
    dispatch(Events.SHENSHU_CHANGED);
  }
}

function setArtLevel(type = 0, level = 0): void {
  const art = singleton(ShenShuDB).shenShuGroup[type];
  if (art) art.level = level;
}

function setBook(id = 0): void {
  const row = $DD.Shenjue[id];
  const art = row && singleton(ShenShuDB).shenShuGroup[row.type];
  if (art) art.part[row.type1] = id;
}
