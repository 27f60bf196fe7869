import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { ItemCount } from '#tables/columns';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { attributesIn } from '#tables/role/attributesIn';
import type { Property } from '#tables/role/Property';
import type { CluesCfg } from '#tables/skill/CluesCfg';
import type { SupremeGroupCfg } from '#tables/skill/SupremeGroupCfg';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { showCount } from '#ui/raising/Cost';
import type { Page } from '#ui/tabbedScreen';
import { PartEffects } from '#world/render/PartEffects';
import { showAniEffect } from '#world/render/showAniEffect';
import { CluesModel } from './CluesModel';
import type { SkillSkin } from './SkillSkin';

const ITEM = 0xc85407;
const GAIN = 0x029506;
const RED = 0xee2a09;
const MIDDLE_OF_CLUE = { x: 44, y: 44 };
const MIDDLE_OF_RING = { x: 220, y: 220 };
const PLACES = [1, 2, 3, 4, 5, 6];

/**
 * Tab of the divine weapons. Each weapon consists of several parts, called clues. When all are unlocked, the player can
 * activate the weapon and then upgrade it.
 */
export class WeaponsPage implements Page {
  readonly badges = [Badge.CLUES];
  private readonly lights = new PartEffects();
  /** Selected clue of the weapon that is shown. */
  private clue: CluesCfg | undefined;
  private lines: string[] = [];

  constructor(private readonly skin: SkillSkin) {
    const { m_collectlist, m_prolist, m_btn_jiesuo, m_btn_jihuo } = skin;
    m_collectlist.itemRenderer = (index, cell) => {
      const { supremeID, isActive } = this.model.weapons[index]!;
      cell.icon = getResUrl(`p/skill/icon_${supremeID}.png`);
      cell.iconObject!.grayed = !isActive;
      cell.isShowRedPoint(this.model.getGroupSteak(supremeID), true, 0, 0);
    };
    m_prolist.itemRenderer = (index, line) => {
      line.m_txt.text = this.lines[index]!;
    };
    m_collectlist.onItemTap(() => this.showWeapon());
    this.slots.forEach((slot, index) => {
      slot.onClick(() => this.choose(this.weapon.childrenDic[PLACES[index]!]));
    });
    m_btn_jiesuo.onClick(this.goOn, this);
    m_btn_jihuo.onClick(() => {
      if (!acceptTap()) return;
      getProxySync(ServiceId.SHENWU)?.activateShenwu_C2S({ shenwuId: this.weapon.supremeID });
    });
  }

  private get model(): CluesModel {
    return singleton(CluesModel);
  }

  private get weapon(): SupremeGroupCfg {
    return this.model.weapons[this.skin.m_collectlist.selectedIndex]!;
  }

  private get slots() {
    const { m_item0, m_item1, m_item2, m_item3, m_item4, m_item5 } = this.skin.m_cluesinfo;
    return [m_item0, m_item1, m_item2, m_item3, m_item4, m_item5];
  }

  show(): void {
    const { m_bg, m_collectlist } = this.skin;
    m_bg.url = getResUrl('p/skill/collectbg.jpg');
    if (m_collectlist.selectedIndex < 0) m_collectlist.selectedIndex = 0;
    this.weaponsChanged();
  }

  hide(): void {
    this.lights.stop();
    this.skin.m_collectlist.selectedIndex = -1;
  }

  @d_interest(Events.SHENWU_LOADED)
  @d_interest(Events.SHENWU_CLUE_UNLOCKED)
  @d_interest(Events.SHENWU_UPGRADED)
  protected weaponsChanged(): void {
    const { m_collectlist, m_zdl } = this.skin;
    m_collectlist.count = this.model.weapons.length;
    m_zdl.m_txtZdl.text = formatCNNumber(this.model.getPower());
    this.showWeapon();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.skin.m_collectlist.refresh();
    this.showWeapon();
  }

  @d_interest(Events.SHENWU_ACTIVATED)
  protected weaponActivated(): void {
    this.weaponsChanged();
    showAniEffect(true, 0, 'wushangshenwu_2', {
      parent: this.skin.m_supremeInfo.display,
      pos: MIDDLE_OF_RING,
    });
  }

  private showWeapon(): void {
    const { weapon } = this;
    if (!weapon) return;
    const { m_center, m_cluesinfo, m_supremeInfo, m_txtWeaponMax } = this.skin;
    const { isActive, supremeID, nextLevelInfo } = weapon;
    m_center.url = getResUrl(`p/skill/center_${supremeID}.png`);
    m_center.grayed = !isActive;
    m_cluesinfo.visible = !isActive;
    m_supremeInfo.visible = isActive;
    m_txtWeaponMax.visible = isActive && !nextLevelInfo;
    this.lights.show(m_supremeInfo, isActive ? 'wushangshenwu_3' : undefined, MIDDLE_OF_RING);
    this.showClues(weapon);
    if (isActive) this.showLevel(weapon);
    else this.choose(this.findClue(weapon));
  }

  // ---- weapon whose parts (clues) are all unlocked

  private showLevel(weapon: SupremeGroupCfg): void {
    const { m_btn_jihuo, m_btn_jiesuo, m_supremeInfo } = this.skin;
    const { supremeID, level, levelInfo, nextLevelInfo } = weapon;
    m_supremeInfo.m_txt_supremeName.url = getResUrl(`p/skill/name_${supremeID}.png`);
    m_supremeInfo.m_txt_supremeLevel.text = level;
    m_btn_jihuo.visible = false;
    m_btn_jiesuo.visible = true;
    m_btn_jiesuo.title = '进阶';
    m_btn_jiesuo.enabled = nextLevelInfo !== undefined;
    m_btn_jiesuo.isShowRedPoint(this.model.getGroupSteak(supremeID));
    this.showCost(nextLevelInfo?.expend);
    this.showAttributes(weapon, nextLevelInfo, levelInfo);
  }

  // ---- weapon with parts (clues) that are still locked

  private showClues({ isActive, childrenDic }: SupremeGroupCfg): void {
    this.slots.forEach((slot, index) => {
      const clue = childrenDic[PLACES[index]!];
      slot.visible = clue !== undefined;
      const isLit = !isActive && clue?.isActive;
      this.lights.show(slot, isLit ? 'wushangshenwu_1' : undefined, MIDDLE_OF_CLUE);
      if (!clue) return;
      clue.isRed = !clue.isActive && purse.canPay(clue.expend);
      slot.title = clue.name;
      slot.m_light.visible = clue.isActive;
      slot.m_gray.visible = !clue.isActive;
      slot.m_red.visible = clue.isRed;
    });
  }

  /** Returns the clue to show. The one selected by the player remains until it is unlocked. */
  private findClue({ clues }: SupremeGroupCfg): CluesCfg | undefined {
    const locked = clues.filter(({ isActive }) => !isActive);
    if (this.clue && locked.includes(this.clue)) return this.clue;
    return locked.find(({ isRed }) => isRed) ?? locked[0] ?? clues[0];
  }

  private choose(clue: CluesCfg | undefined): void {
    this.clue = clue;
    const { weapon } = this;
    const { m_btn_jihuo, m_btn_jiesuo, m_cluesinfo } = this.skin;
    const isWhole = weapon.isAllCluesActivite;
    const locked = clue && !clue.isActive ? clue : undefined;
    this.slots.forEach((slot, index) => {
      slot.m_frame.visible = !isWhole && clue?.location === PLACES[index];
    });
    m_cluesinfo.m_line.visible = locked !== undefined;
    m_cluesinfo.m_txtClue.text = `[${clue?.name}]`;
    m_cluesinfo.m_txtClueDesc.text = clue?.describe ?? '';
    const isDue = this.model.getGroupSteak(weapon.supremeID);
    m_btn_jiesuo.title = '解锁';
    m_btn_jiesuo.enabled = true;
    m_btn_jiesuo.visible = !isWhole;
    m_btn_jihuo.visible = isWhole;
    for (const button of [m_btn_jiesuo, m_btn_jihuo]) button.isShowRedPoint(isDue);
    this.showCost(locked?.expend);
    this.showAttributes(weapon, isWhole ? weapon.nextLevelInfo : locked);
  }

  // ---- price and bonus of the next clue or level

  private showCost(expend: ItemCount | undefined): void {
    const { m_txtCost2 } = this.skin;
    const cfg = expend && singleton(GoodsConfigParse).getDaojuConfigByID(expend[0]);
    m_txtCost2.visible = cfg !== undefined;
    if (!cfg) return;
    const owned = singleton(BagProxy).getItemCountByItemID(cfg.id);
    const before = `消耗：${UBB.color(cfg.name, ITEM)} `;
    showCount(m_txtCost2, owned, expend![1], { before, short: RED });
  }

  /** Shows the attributes of the weapon, and in green the increase by the next clue or level. */
  private showAttributes(weapon: SupremeGroupCfg, next?: object, now: object = {}): void {
    const has = weapon.updateAttribute();
    const [later, before] = [next, next && now] as (Property | undefined)[];
    const rows = attributesIn(has, true);
    this.lines = rows.map(({ name, describe }) => {
      const gain = (later?.[name] ?? 0) - (before?.[name] ?? 0);
      const text = `${describe}:${has[name]}`;
      return gain === 0 ? text : `${text}${UBB.color(`\t+${gain}`, GAIN)}`;
    });
    this.skin.m_prolist.count = this.lines.length;
  }

  private goOn(): void {
    const { weapon, clue } = this;
    const expend = weapon.isActive ? weapon.nextLevelInfo?.expend : clue?.expend;
    if (!expend) return;
    if (!purse.canPay(expend)) {
      const item = singleton(GoodsConfigParse).getDaojuConfigByID(expend[0]);
      if (item) showItemWay(item);
      return;
    }
    // Ignores a quick second tap, because the button of the next step appears in the same place.
    if (!acceptTap()) return;
    if (weapon.isActive)
      getProxySync(ServiceId.SHENWU)?.upgradeShenwu_C2S({ shenwuId: weapon.supremeID });
    else if (clue) getProxySync(ServiceId.SHENWU)?.unlockClue_C2S({ clueId: clue.id });
  }
}
