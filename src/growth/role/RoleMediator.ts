import { ticker } from '#engine/time/ticker';
import type { LiveOf } from '#engine/ui/layout';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { formatCNNumber, NumberToChinese } from '#framework/values/numberTexts';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { getResUrl } from '#tables/getResUrl';
import { Badge, getBadgeDic } from '#ui/badges/badges';
import { EquipProxy } from '#ui/equip/EquipProxy';
import type { EquipService } from '#ui/equip/EquipService';
import { updateItemSlot } from '#ui/items/itemSlots';
import { FunctionOpenModel } from '#ui/unlocking/FunctionOpenModel';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import type { GodEquipsService } from '../godequips/GodEquipsService';
import type { ShengtiService } from '../holybody/ShengtiService';
import { masteries } from '../master/masteries';
import type { RoleEquipItem } from './role.layout';

/** Ids of the features that the buttons open, in their order. */
const features = [
  ScreenId.FASHION,
  ScreenId.HUANWU,
  ScreenId.MOUNT,
  ScreenId.LINGCHONG,
  ScreenId.GOD_RUNE,
  ScreenId.TITLE,
];
const MASTERY_NAMES = 4250;
const OPEN = 0x323357;
const CLOSED = 0x565657;
/** Arc on which the icons of the masteries are placed: its centre and radius in pixels, and the angle of each icon. */
const arc = { x: 242, y: -305, radius: 400, degrees: [120, 105, 90, 75, 60] } as const;
/**
 * The icons of the masteries swing along their arc when the screen opens. `rest` is their distance from the final
 * position before the movement, and `start` at its beginning, both in degrees; `ms` is the duration.
 */
const SWING = { rest: 40, start: 60, ms: 250 } as const;
const FEMALE = 1;

/** Screen of the hero with its gear, and buttons for all features that make it stronger. */
export class RoleMediator extends screen('role', 'Role') {
  @d_dependProxy(ServiceId.EQUIP) equipment!: EquipService;
  @d_dependProxy(ServiceId.GOD_EQUIPS) godEquips!: GodEquipsService;
  @d_dependProxy(ServiceId.SHENGTI) body!: ShengtiService;
  private figure: ImageUnit | undefined;
  private hasBetter = false;
  /** Time when the icons of the masteries started to move. */
  private swingsSince = 0;

  private get masteryEntries() {
    const { m_info1, m_info2, m_info3, m_info4, m_info5 } = this.skin.m_master;
    return [m_info1, m_info2, m_info3, m_info4, m_info5];
  }

  override afterAllReady(): void {
    const { m_panelTop, m_btnZhuangbei, m_btnShenzhuang, m_btnShengti, m_btnShuxing } = this.skin;
    this.registBadgeIcon(m_btnZhuangbei, [Badge.EQUIP]);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_equip', m_btnZhuangbei);
    this.moduleHelp.vavezReg('btn_close', m_panelTop.m_btnClose);
    this.moduleHelp.vavezReg('btn_shenzhuang', m_btnShenzhuang);
    this.setUpDoors();
    this.skin.m_roleEquipList.itemRenderer = (index, slot) => this.showPart(index, slot);
    this.masteryEntries.forEach((entry, index) => {
      entry.onClick(() => this.showMastery(index + 1));
    });
    m_btnShuxing.onClick(this.showAttributes, this);
    m_btnZhuangbei.onClick(this.wearBest, this);
    m_btnShenzhuang.onClick(() => openFromHere(ScreenId.GOD_EQUIPS));
    m_btnShengti.onClick(() => openFromHere(ScreenId.SHENGTI));
  }

  override awake(): void {
    const { m_gongnengList, m_panelBg, m_btnShenzhuang, m_btnShengti } = this.skin;
    m_panelBg.m_bg.url = getResUrl('p/role/bg.jpg');
    m_gongnengList.refresh();
    m_btnShenzhuang.icon = pictureOf('godequips', ScreenId.GOD_EQUIPS);
    m_btnShengti.icon = pictureOf('shengti', ScreenId.SHENGTI);
    this.showMasteries();
    this.showFigure();
    this.showEquipment();
    this.showPower();
  }

  override sleep(): void {
    tickMgr.remove(this.swingOn, this);
    this.figure?.recycle();
    this.figure = undefined;
    this.skin.m_panelBg.m_bg.url = '';
  }

  private showFigure(): void {
    const hero = Core.hero!;
    this.figure ??= heroFigure(hero);
    this.figure.addToContainer(this.skin.m_roleCon.display, 0, hero.gender === FEMALE ? -50 : -25);
  }

  @d_interest(Events.HERO_POWER_CHANGED)
  protected showPower(): void {
    this.skin.m_zdl.m_txtZdl.text = formatCNNumber(Core.hero!.power);
  }

  private showAttributes(): void {
    const attributes = Core.hero!.heroAttribute ?? {};
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '角色属性');
  }

  // ---- gear

  @d_interest(Events.EQUIPS_CHANGED)
  @d_interest(Events.BAG_ITEMS_ADDED)
  protected showEquipment(): void {
    const gear = singleton(EquipProxy);
    this.hasBetter = gear.equipPartOrder.some((part) => gear.checkEquipHasBetter(part));
    this.skin.m_roleEquipList.count = gear.equipPartOrder.length;
    this.showGodEquipsDot();
    this.showBodyDot();
  }

  private showPart(index: number, slot: LiveOf<typeof RoleEquipItem>): void {
    const gear = singleton(EquipProxy);
    const part = gear.equipPartOrder[index]!;
    const worn = gear.slotEquips[part];
    slot.m_side.page = index % 2 === 0 ? 'left' : 'right';
    updateItemSlot(worn, slot);
    slot.m_partBg.url = `ui://role/part${part}`;
    slot.m_partBg.visible = worn === undefined;
    slot.m_txtLevel.text =
      worn?.cfg instanceof EquipmentCfg ? getLimitDes(worn.cfg.level, worn.cfg.transmigration) : '';
    slot.m_zdlUp.visible = gear.checkEquipHasBetter(part);
  }

  private wearBest(): void {
    if (this.hasBetter) this.equipment.equipOneKeyReplace_C2S();
    else showClientTips('无可替换装备');
  }

  @d_interest(Events.GOD_EQUIP_CHANGED)
  protected showGodEquipsDot(): void {
    this.skin.m_btnShenzhuang.isShowRedPoint(this.godEquips.hasBadge());
  }

  @d_interest(Events.SHENGTI_UPGRADED)
  protected showBodyDot(): void {
    this.skin.m_btnShengti.isShowRedPoint(this.body.hasBadge());
  }

  // ---- buttons for features

  private setUpDoors(): void {
    const { m_gongnengList } = this.skin;
    m_gongnengList.itemRenderer = (index, door) => {
      door.m_icon.url = pictureOf(`gongneng${index + 1}`, features[index]!);
    };
    m_gongnengList.count = features.length;
    m_gongnengList.onItemTap((index) => openDoor(features[index]!));
    m_gongnengList.children.forEach((door, index) => {
      this.registBadgeIcon(door, getBadgeDic(features[index]!) ?? []);
    });
  }

  // ---- masteries

  private showMasteries(): void {
    this.masteryEntries.forEach((entry, index) => {
      const type = index + 1;
      const { unlock, level, tiers } = masteries[type]!;
      const isOpen = singleton(FunctionOpenModel).checkFunctionIsOpen(unlock);
      const tier = NumberToChinese(tiers()[level()]?.masterLevel ?? 0);
      entry.m_icon.url = `ui://role/master${type}_${isOpen ? 1 : 2}`;
      entry.m_txtState.text = isOpen ? `${nameOf(type)}${tier}级` : '未开启';
      entry.m_txtState.color = isOpen ? OPEN : CLOSED;
    });
    this.placeMasteries(SWING.rest);
    this.swingsSince = ticker.time;
    tickMgr.add(this.swingOn, this);
  }

  private swingOn(time: number): void {
    const left = Math.max(0, 1 - (time - this.swingsSince) / SWING.ms);
    this.placeMasteries(SWING.start * left);
    if (left === 0) tickMgr.remove(this.swingOn, this);
  }

  private placeMasteries(swing: number): void {
    this.masteryEntries.forEach((entry, index) => {
      const angle = ((arc.degrees[index]! + swing) * Math.PI) / 180;
      entry.x = arc.radius * Math.cos(angle) + arc.x - entry.width / 2;
      entry.y = arc.radius * Math.sin(angle) + arc.y - entry.height / 2;
    });
  }

  private showMastery(type: number): void {
    const { unlock, level } = masteries[type]!;
    if (!singleton(FunctionOpenModel).checkFunctionIsOpen(unlock)) return;
    const title = `${nameOf(type)}大师`;
    mediatorExec(ScreenId.MASTER, true, 'showMaster', true, type, level(), title);
  }
}

const nameOf = (mastery: number): string => CodeUtil.getMsg(MASTERY_NAMES + mastery);

const openFromHere = (id: number): boolean => openPanel2(id, undefined, undefined, ScreenId.ROLE);

/** Returns whether a feature is unlocked. For mounts and spirit pets, the hero must own one. */
function isOpen(feature: number): boolean {
  const { curMountID, spiritPetId } = Core.hero!;
  if (feature === ScreenId.MOUNT) return curMountID > 0;
  if (feature === ScreenId.LINGCHONG) return spiritPetId > 0;
  return upperLayers.checkModuleOpenByPanelID(feature);
}

/** Returns the address of a feature's picture. That of a locked feature has a padlock. */
const pictureOf = (name: string, feature: number): string =>
  `ui://role/${name}_${isOpen(feature) ? 1 : 2}`;

function openDoor(feature: number): void {
  if (isOpen(feature)) toggle(feature, 1, true, ScreenId.ROLE);
  else showClientTips(upperLayers.getUnlockText(feature));
}
