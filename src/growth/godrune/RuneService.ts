import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetRoleRune_S2C_Msg,
  IntensifyRune_C2S_Msg,
  IntensifyRune_S2C_Msg,
  JinglianRune_C2S_Msg,
  JinglianRune_S2C_Msg,
  OneKeyReplace_S2C_Msg,
  RoleRuneReplace_C2S_Msg,
  RoleRuneReplace_S2C_Msg,
  RuneDTO,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { CaptureService } from '#social/capture/CaptureService';
import { GodRuneModel } from './GodRuneModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.RUNE]: RuneService;
  }
}

/** Messages for wearing, strengthening and refining runes. */
export class RuneService extends CaptureService {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2051, this.roleRuneReplace_S2C);
    this.onReply(2052, this.oneKeyReplace_S2C);
    this.onReply(2053, this.getRoleRune_S2C);
    this.onReply(2054, this.intensifyRune_S2C);
    this.onReply(2055, this.jinglianRune_S2C);
  }

  // ---- requests to the server

  roleRuneReplace_C2S(request: RoleRuneReplace_C2S_Msg): void {
    this.ask(2051, request);
  }

  /** Puts on the best rune for each rune slot. */
  oneKeyReplace_C2S(): void {
    this.ask(2052);
  }

  getRoleRune_C2S(): void {
    this.send(2053);
  }

  /**
   * Strengthens a rune with other runes. Uses `ask`, which ignores a second tap until the reply has arrived: until
   * then, the bag still contains the runes that were used up.
   */
  intensifyRune_C2S(request: IntensifyRune_C2S_Msg): void {
    this.ask(2054, request);
  }

  jinglianRune_C2S(request: JinglianRune_C2S_Msg): void {
    this.ask(2055, request);
  }

  // ---- replies of the server

  private roleRuneReplace_S2C({ data }: NetData<RoleRuneReplace_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.wear(data.dto ? [data.dto] : []);
  }

  private oneKeyReplace_S2C({ data }: NetData<OneKeyReplace_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.wear(withoutNulls(data.dto));
  }

  private getRoleRune_S2C({ data }: NetData<GetRoleRune_S2C_Msg>): void {
    this.wear(withoutNulls(data.dto));
  }

  private wear(runes: readonly RuneDTO[] = []): void {
    for (const rune of runes) singleton(GodRuneModel).addRune(rune);
    dispatch(Events.RUNES_CHANGED);
  }

  private intensifyRune_S2C({ data }: NetData<IntensifyRune_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.improved(Events.RUNE_STRENGTHENED, data.dto);
  }

  private jinglianRune_S2C({ data }: NetData<JinglianRune_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.improved(Events.RUNE_REFINED, data.dto);
  }

  /**
   * Stores a rune that the server has improved. Updates the selected rune only if it is the same one, because the
   * player may have selected another in the meantime.
   */
  private improved(event: number, record: RuneDTO | undefined): void {
    const model = singleton(GodRuneModel);
    const rune = record && model.addRune(record);
    if (rune && model.curRune?.guid === rune.guid) model.curRune = rune;
    dispatch(event);
  }
}
