import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import type {
  GetSet_S2C_Msg,
  SaveSet_C2S_Msg,
  SaveSet_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SAVE]: SaveService;
  }
}

const SAVE_AFTER_MS = 1000;
const GUIDE = 'guide';

/**
 * Stores the player's small settings with the role on the server, as "key:value". Features use `$getSet` and
 * `$saveSet`. Each save replaces all settings on the server, so nothing is saved before the client has received them.
 */
export class SaveService extends Service {
  private _setMap = new Map<string, string>();
  /** Changes that the server has not confirmed. They override the settings that arrive. */
  private readonly unsaved = new Map<string, string>();
  /** Changes in each save that is still unanswered. */
  private sent: [key: string, value: string][][] = [];

  override onRegister(): void {
    super.onRegister();
    this.onReply(1791, this.saveSet_S2C);
    this.onReply(1792, this.getSet_S2C);
  }

  getSetDTO(key: string): string | undefined {
    return this._setMap.get(key);
  }

  addSave(key: string, value: string): void {
    this._setMap.set(key, value);
    this.unsaved.set(key, value);
    this.saveLater();
  }

  /** Sends lost changes again after a login, because earlier saves will not be answered any more. */
  @d_interest(Events.LOGIN_COMPLETED)
  protected saveAgain(): void {
    this.sent = [];
    this.saveLater();
  }

  private saveLater(): void {
    if (this.unsaved.size > 0) Global.callLater(this.tick, SAVE_AFTER_MS, this);
  }

  tick(): void {
    if (!Core.isSettingReady) return;
    const data = [...this._setMap].map(([key, value]) => `${key}:${value}`);
    if (this.saveSet_C2S({ data })) this.sent.push([...this.unsaved]);
  }

  saveSet_C2S(record: SaveSet_C2S_Msg): boolean {
    return this.send(1791, record);
  }

  /**
   * Removes the changes that the server has confirmed from `unsaved`. Settings that have changed again meanwhile stay
   * there.
   */
  private saveSet_S2C({ data }: NetData<SaveSet_S2C_Msg>): void {
    this.checkSuccess(data);
    for (const [key, value] of this.sent.shift() ?? []) {
      if (this.unsaved.get(key) === value) this.unsaved.delete(key);
    }
  }

  getSet_C2S(): void {
    this.send(1792);
  }

  private getSet_S2C({ data: { data = [] } }: NetData<GetSet_S2C_Msg>): void {
    this._setMap = new Map([...parse(data), ...this.unsaved]);
    Core.isSettingReady = true;
    this.saveLater();
    dispatch(Events.SETTINGS_READY);
  }
}

/** Parses the settings. The tutorial's step used to be stored as one text, such as "guide12". */
function parse(entries: readonly string[]): Map<string, string> {
  const settings = new Map<string, string>();
  for (const entry of entries) {
    const [key = '', value] = entry.split(':');
    if (value !== undefined) settings.set(key, value);
    else if (entry.includes(GUIDE) && !settings.get(GUIDE)) {
      settings.set(GUIDE, entry.replace(GUIDE, ''));
    }
  }
  return settings;
}
