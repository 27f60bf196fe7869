import type { LiveOf } from '#engine/ui/layout';
import { Global } from '#framework/clock/Global';
import { facade, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { appendItemUrl } from '#framework/util/resourceNames';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { PetDB } from '#tables/pet/PetDB';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { popIn } from '#ui/popIn';
import { Feeding } from '#ui/raising/Feeding';
import { PetModel } from './PetModel';
import type { PetPage, PetSkin } from './PetPage';
import type { PetService } from './PetService';
import type { PetSkillItem } from './pet.layout';

/**
 * Milliseconds after feeding until new skills appear. If food is missing, the list of its sources has opened by then,
 * and the skills wait until it closes.
 */
const NEXT_MEAL_MS = 400;

/** Tab for feeding the pet: its level, its attributes, and the skills that it unlocks. */
export class LevelPage implements PetPage {
  private readonly meals: Feeding;
  /** Whether to buy missing food. Kept when the screen closes. */
  private _isBuy = false;
  /** Number of the pet's skills that the player has seen unlocked. */
  private seenSkills = 0;

  constructor(
    private readonly skin: PetSkin,
    private readonly service: PetService,
    private readonly showLook: () => void,
  ) {
    const { m_barbg, m_baoji, m_cost, m_btn_train, m_btn_trainonce, m_btnSelect } = skin;
    const price = { count: m_cost.m_txtCount, icon: m_cost.m_costIcon };
    const parts = {
      bar: m_barbg,
      crit: m_baoji,
      ...price,
      auto: m_btn_trainonce,
      buy: m_btnSelect,
    };
    this.meals = new Feeding(parts, () => this.feed());
    m_btn_train.onClick(() => {
      this.meals.run.stop();
      this.feed();
    });
    m_btn_trainonce.onClick(() => {
      if (this.meals.run.isRunning || this.canFeed()) this.meals.run.toggle();
      else this.meals.cost.showWay();
    });
    m_btnSelect.onClick(() => {
      this._isBuy = m_btnSelect.selected;
    });
    skin.m_petEquipList.itemRenderer = (index, cell) => this.showSkill(index, cell);
    skin.m_petEquipList.onItemTap((index) => {
      const skill = this.model.pet.getSkillByIndex(index);
      if (skill) mediatorExec(ScreenId.PET_TIP, true, 'updateItemInfo', true, skill);
    });
  }

  private get model(): PetModel {
    return singleton(PetModel);
  }

  show(): void {
    this.skin.m_btnSelect.selected = this._isBuy;
    this.showLook();
    this.refresh();
    this.seenSkills = this.model.pet.getSkillList().length;
    this.meals.open(this.share);
  }

  hide(): void {
    Global.clearCallLater(this.showNewSkills, this);
    this.meals.close();
  }

  /** Stops automatic feeding, because the player does something else or no answer will come. */
  stopRun(): void {
    this.meals.run.stop();
  }

  /** Moves the experience bar after a meal. The bar fills once for each new level, whose number is `sweeps`. */
  fed(sweeps: number): void {
    this.refresh();
    Global.callLater(this.showNewSkills, NEXT_MEAL_MS, this);
    const { baoji, pet } = this.model;
    this.model.baoji = 0;
    this.meals.fed(this.share, sweeps, baoji, pet.nextLevelCfg !== undefined);
  }

  /** Lets the skills pop in that the pet has just learned, unless a window covers them. */
  showNewSkills(): void {
    if (facade.mm?.open?.some(({ id }) => id === ScreenId.ITEM_GET_WAY)) return;
    const { length } = this.model.pet.getSkillList();
    popIn(this.skin.m_petEquipList.children.slice(this.seenSkills, length));
    this.seenSkills = length;
  }

  private get share(): number {
    const { exp, levelCfg, nextLevelCfg } = this.model.pet;
    return levelCfg && nextLevelCfg ? exp / levelCfg.exp : 1;
  }

  refresh(): void {
    const { skin } = this;
    const { pet } = this.model;
    const { level, exp, levelCfg, nextLevelCfg } = pet;
    const hasNext = nextLevelCfg !== undefined;
    const power = singleton(RoleDB).caculateZDLObj(pet.petAttribute);
    skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
    skin.m_txt_level.text = `Lv.${level}`;
    const need = levelCfg?.exp ?? 0;
    skin.m_txtProgress.text = hasNext ? `${Math.min(exp, need)}/${need}` : '已满级';
    for (const part of [skin.m_cost, skin.m_btnSelect, skin.m_nextLevel]) part.visible = hasNext;
    skin.m_btn_train.enabled = skin.m_btn_trainonce.enabled = hasNext;
    if (levelCfg) this.meals.cost.show(levelCfg.consume.slice(0, 2).join(':'));
    const next = attributesOf(nextLevelCfg);
    skin.m_txtShuxing1.text = linesOf(attributesOf(levelCfg)) || linesOf(noneOf(next));
    skin.m_nextLevel.m_txtShuxing2.text = linesOf(next);
    skin.m_petEquipList.count = pet.skillList.length;
  }

  private showSkill(index: number, cell: LiveOf<typeof PetSkillItem>): void {
    const { pet } = this.model;
    const skill = pet.getSkillByIndex(index)!;
    const isOpen = pet.getSkillList().includes(skill);
    cell.m_icon.url = getResUrl(appendItemUrl(skill.cfg.url));
    cell.m_locked.visible = !isOpen;
    const from = singleton(PetDB).skillLimitDic[index + 1];
    cell.m_txtPartName.text = isOpen ? skill.cfg.name : `${from}级激活`;
  }

  // ---- actions of the player

  private canFeed(): boolean {
    this.meals.cost.refresh();
    return this._isBuy || this.meals.cost.isCovered;
  }

  /** Feeds the pet once. Without food, returns false and shows where to get some. */
  private feed(): boolean {
    if (this.canFeed()) return this.service.petUpgrade_C2S({ auto: this._isBuy });
    this.meals.cost.showWay();
    return false;
  }
}

const attributesOf = (row: object | undefined): Property =>
  row ? singleton(RoleDB).getBasePropertyObj(row) : {};

const noneOf = (bag: Property): Property =>
  Object.fromEntries(Object.keys(bag).map((name) => [name, 0]));

const linesOf = (bag: Property): string => getShuxingStr(bag, undefined, '\n', true).trimEnd();
