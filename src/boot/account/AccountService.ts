import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import { ModuleState } from '#framework/modules/ModuleState';
import type {
  AttributeChange_S2C_Msg,
  GetRoleZhanli_S2C_Msg,
  IncrExp_S2C_Msg,
  LevelUp_S2C_Msg,
  MoneyChange_S2C_Msg,
  OfflineInCome_S2C_Msg,
  RoleChangeGender_S2C_Msg,
  RoleChangeName_C2S_Msg,
  RoleChangeName_S2C_Msg,
  RoleProbablyCharge_C2S_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { Currency } from '#tables/items/Currency';
import { showItemTips } from '#tables/items/showItemTips';
import { DropItemHelper } from '#world/drops/DropItemHelper';
import { dataReport, RoleAction } from '../host/partnerApp';
import { showGender, showHp, showLevelUp, showName, showNameOf } from './heroOnMap';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ACCOUNT]: AccountService;
  }
}

/**
 * Milliseconds by which premium currency that was won in a draw is added later, so that the player sees the result of
 * the draw first.
 */
const HOLD_MS = 5000;

/** Keeps the hero's data as the server has sent them. */
export class AccountService extends Service {
  /**
   * Numbers of the latest update of the premium currency, and of the latest one shown. An older update must not replace
   * a newer one.
   */
  private diamondPushes = 0;
  private diamondSetBy = 0;

  override onRegister(): void {
    super.onRegister();
    this.onReply(1011, this.incrExp_S2C);
    this.onReply(1012, this.levelUp_S2C);
    this.onReply(1013, this.attributeChange_S2C);
    this.onReply(1014, this.moneyChange_S2C);
    this.onReply(1015, this.offlineInCome_S2C);
    this.onReply(1016, this.getRoleZhanli_S2C);
    this.onReply(1017, this.roleChangeName_S2C);
    this.onReply(1018, this.roleChangeGender_S2C);
    this.onReply(1019, ({ data }) => {
      if (data.roleId !== Core.hero!.id) showNameOf(data.roleId, data.newName);
    });
  }

  // ---- experience, level and attributes

  private incrExp_S2C({ data }: NetData<IncrExp_S2C_Msg>): void {
    const hero = Core.hero!;
    const { exp, level, isPickUp } = data;
    if (level) hero.updataRoleLevel(level);
    if (!exp) return;
    showGain(Currency.EXPERIENCE, exp - hero.exp, isPickUp);
    hero.updataCurrentLevelExp(exp);
  }

  private levelUp_S2C({ data: { roleId, level } }: NetData<LevelUp_S2C_Msg>): void {
    if (roleId !== Core.unitEntity?.unit?.guid) return;
    showLevelUp();
    Core.hero!.updataRoleLevel(level);
    dataReport(RoleAction.LEVEL_UP);
  }

  private attributeChange_S2C({ data: { dto = {} } }: NetData<AttributeChange_S2C_Msg>): void {
    const hero = Core.hero!;
    const { maxHp, curHp, energy } = dto;
    hero.heroAttribute = Object.assign(hero.heroAttribute ?? {}, dto);
    if (curHp !== undefined && hero.curHp !== undefined) hero.curHp = curHp;
    if (maxHp !== undefined) {
      hero.heroAttribute.hp = maxHp;
      hero.maxHp = maxHp;
      showHp();
    }
    if (energy !== undefined) dispatch(Events.HERO_ENERGY_CHANGED);
  }

  // ---- money

  private moneyChange_S2C({ data }: NetData<MoneyChange_S2C_Msg>): void {
    const hero = Core.hero!;
    const { coin, diamond, clientType, isPickUp } = data;
    setMoney(Currency.COIN, coin, isPickUp);
    const push = ++this.diamondPushes;
    const { moneyMaps } = hero;
    const show = () => {
      // A newer value or another role may have arrived in the meantime.
      if (push > this.diamondSetBy && hero.moneyMaps === moneyMaps) {
        if (setMoney(Currency.DIAMOND, diamond)) this.diamondSetBy = push;
      }
      dispatch(Events.HERO_MONEY_CHANGED);
    };
    if (clientType) Global.callLater(show, HOLD_MS);
    else show();
  }

  private offlineInCome_S2C({ data }: NetData<OfflineInCome_S2C_Msg>): void {
    mediatorExec(ScreenId.OFFTIME, false, 'showData', true, data);
  }

  // ---- combat power

  getRoleZhanli_C2S(): void {
    this.send(1016);
  }

  private getRoleZhanli_S2C({ data }: NetData<GetRoleZhanli_S2C_Msg>): void {
    if (!this.checkSuccess(data) || data.zhanli === undefined) return;
    const hero = Core.hero!;
    const { power } = hero;
    hero.power = data.zhanli;
    if (power > 0 && hero.power > power && !isCelebrating()) {
      mediatorExec(ScreenId.ZDL_UP, false, 'showZdlup', true, hero.power - power, power);
    }
    dispatch(Events.HERO_POWER_CHANGED);
  }

  // ---- name and gender

  roleChangeName_C2S(request: RoleChangeName_C2S_Msg): void {
    this.ask(1017, request);
  }

  private roleChangeName_S2C({ data }: NetData<RoleChangeName_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    Core.hero!.name = data.newName;
    showName();
    toggle(ScreenId.CHANGE_NAME, -1);
  }

  roleChangeGender_C2S(): void {
    this.ask(1018);
  }

  private roleChangeGender_S2C({ data }: NetData<RoleChangeGender_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    Core.hero!.gender = Core.hero!.gender === 0 ? 1 : 0;
    toggle(ScreenId.CHANGE_SEX, -1);
    showGender();
    dispatch(Events.HERO_GENDER_CHANGED);
  }

  // ---- reports of purchases: begun, paid or cancelled

  roleProbablyCharge_C2S(request: RoleProbablyCharge_C2S_Msg): void {
    this.send(1021, request);
  }

  roleProbablyChargeSucceed_C2S(id: string): void {
    this.send(1022, { id });
  }

  roleProbablyChargeCancel_C2S(id: string): void {
    this.send(1023, { id });
  }
}

/**
 * Sets the amount of a currency. Returns false if the message doesn't contain it. The first value after the login
 * doesn't count as a gain.
 */
function setMoney(id: string, count = -1, isPickUp = false): boolean {
  if (count < 0) return false;
  const { moneyMaps } = Core.hero!;
  const known = moneyMaps[id];
  moneyMaps[id] = { id, count };
  if (known) showGain(id, count - known.count, isPickUp);
  return true;
}

/** Shows how much experience or currency the hero has received. Amounts that the hero picks up are added up first. */
function showGain(itemId: string, count: number, isPickUp = false): void {
  if (count <= 0) return;
  if (isPickUp) singleton(DropItemHelper).pushAllDropItem(itemId, count);
  else showItemTips({ itemId, count });
}

/**
 * Returns whether the welcome or another important popup is open or about to open. A message about combat power would
 * cover it.
 */
const isCelebrating = (): boolean =>
  isShown(ScreenId.PETACTIVATION) ||
  Core.isNewPlayer ||
  facade.mm?.getCfg(ScreenId.WELCOME)?.showState === ModuleState.OPENING ||
  isShown(ScreenId.WELCOME);
