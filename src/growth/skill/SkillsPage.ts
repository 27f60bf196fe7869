import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { appendItemUrl } from '#framework/util/resourceNames';
import { accMul, formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { RoleDB } from '#tables/role/RoleDB';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import type { Page } from '#ui/tabbedScreen';
import { SkillModel } from '#world/combat/SkillModel';
import type { SkillSkin } from './SkillSkin';
import { SkillStage } from './SkillStage';

const Tip = { NO_COIN: 1001, HIGHEST_LEVEL: 2007, NOT_LEARNED: 2055 };
const Text = { LEVEL: 2051, NOT_LEARNED: 2052, HARM: 2053 };
const TAB = 0;
const WHITE = 0xfffaf0;
const INK = 0x1a1a1f;
const RED = 0xee2a09;

/** Tab of the hero's skills and their upgrades. */
export class SkillsPage implements Page {
  private readonly curSkills: readonly SkillCfg[];
  private curSkillCfg: SkillCfg | undefined;
  private readonly stage: SkillStage;
  private price = 0;
  private priceOfAll = 0;

  constructor(private readonly skin: SkillSkin) {
    const db = singleton(SkillDB);
    this.stage = new SkillStage(skin.m_stage);
    this.curSkills = (singleton(RoleDB).getSkillsByJob(Core.hero!.job) ?? [])
      .map((id) => db.getSkillCfg(id))
      .filter((cfg) => cfg !== undefined)
      .filter(({ isPositive }) => isPositive);
    const { m_list, m_btnLevelup, m_btnOneKey } = skin;
    m_list.itemRenderer = (index, cell) => {
      const { id, url, name } = this.curSkills[index]!;
      const level = levelOf(id);
      const isKnown = singleton(SkillModel).isActiveThisSkill(id);
      cell.icon = getResUrl(appendItemUrl(url));
      cell.iconObject!.grayed = !isKnown;
      cell.title = name;
      cell.m_txtLevel.text = isKnown
        ? CodeUtil.getMsg(Text.LEVEL, level)
        : CodeUtil.getMsg(Text.NOT_LEARNED);
      cell.m_txtLevel.color = isKnown ? WHITE : RED;
      cell.isShowRedPoint(singleton(SkillModel).checkLevelup(id, level), true, 0, 0);
    };
    m_list.onItemTap((index) => this.choose(index));
    m_btnLevelup.onClick(this.onClickLevelup, this);
    m_btnOneKey.onClick(this.onClickOneKey, this);
  }

  show(): void {
    this.skin.m_bg.url = getResUrl('p/skill/bg.jpg');
    this.skillsChanged();
  }

  hide(): void {
    this.stage.leave();
  }

  @d_interest(Events.SKILL_LIST_CHANGED)
  @d_interest(Events.SKILLS_UPGRADED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected skillsChanged(): void {
    this.moneyChanged();
    const db = singleton(SkillDB);
    const power = Core.hero!.getSkillList().reduce(
      (sum, { cfg, level }) => sum + (db.getSkillLevelUpCfg(cfg.id, level)?.combatPower ?? 0),
      0,
    );
    this.skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
  }

  @d_interest(Events.HERO_MONEY_CHANGED)
  protected moneyChanged(): void {
    const { m_list, m_btnOneKey, m_txtMoney2 } = this.skin;
    m_list.count = this.curSkills.length;
    if (m_list.selectedIndex < 0) m_list.selectedIndex = 0;
    this.showSkill(this.curSkills[m_list.selectedIndex]);
    const isDue = singleton(SkillModel).badgeHasAllUpdate();
    m_btnOneKey.isShowRedPoint(isDue);
    m_btnOneKey.grayed = !this.curSkills.some(({ id }) => canRise(levelOf(id)));
    this.priceOfAll = this.getTotalCostCoin(isDue);
    showPrice(m_txtMoney2, this.priceOfAll);
  }

  // ---- the selected skill

  private choose(index: number): void {
    const cfg = this.curSkills[index]!;
    this.showSkill(cfg);
    if (!singleton(SkillModel).isActiveThisSkill(cfg.id)) showItemWayByPanel(ScreenId.SKILL, TAB);
  }

  private showSkill(cfg: SkillCfg | undefined): void {
    this.curSkillCfg = cfg;
    if (!cfg) return;
    const { skin } = this;
    const { id, url, name, describe } = cfg;
    const level = levelOf(id);
    const next = harmText(id, level + 1);
    this.stage.show(cfg);
    skin.m_icon.url = getResUrl(appendItemUrl(url));
    skin.m_txtName.text = name;
    skin.m_txtDesc.text = describe;
    skin.m_txtLevel1.text = `等  级: ${level}级`;
    skin.m_txtAttr1.text = CodeUtil.getMsg(Text.HARM) + harmText(id, level);
    const needsHero = level >= Core.hero!.level;
    skin.m_txtLevel2.text = next && `${needsHero ? '需角色' : ''}${level + 1}级`;
    skin.m_txtAttr2.text = next;
    skin.m_arrow.visible = skin.m_next.visible = next !== '';
    this.price = singleton(SkillDB).getSkillLevelUpCfg(id, level)?.coin ?? 0;
    showPrice(skin.m_txtMoney1, this.price);
    skin.m_btnLevelup.grayed = !canRise(level);
    skin.m_btnLevelup.isShowRedPoint(singleton(SkillModel).checkLevelup(id, level));
  }

  private onClickLevelup(): void {
    if (!this.curSkillCfg) return;
    const { id } = this.curSkillCfg;
    const { coin, level: highest } = Core.hero!;
    const level = levelOf(id);
    if (this.price > coin) showClientTips(Tip.NO_COIN);
    else if (level === 0) showClientTips(Tip.NOT_LEARNED);
    else if (level < highest) getProxySync(ServiceId.SKILL)?.singleSkillLevelup(id);
    else showClientTips(Tip.HIGHEST_LEVEL);
  }

  // ---- upgrading all skills with one tap

  private onClickOneKey(): void {
    if (this.priceOfAll > Core.hero!.coin) showClientTips(Tip.NO_COIN);
    else getProxySync(ServiceId.SKILL)?.onekeyLevelup();
  }

  /**
   * Returns the price of upgrading all skills: of all upgrades that the hero can afford if `isDue`, else of one for
   * each skill.
   */
  private getTotalCostCoin(isDue: boolean): number {
    const skills = this.curSkills
      .filter(({ id }) => singleton(SkillModel).isActiveThisSkill(id))
      .map(({ id }) => ({ id, level: levelOf(id) }));
    return isDue ? sumOfSteps(skills) : skills.reduce((sum, skill) => sum + priceOf(skill), 0);
  }
}

interface Raised {
  id: string;
  level: number;
}

const levelOf = (id: string): number => singleton(SkillModel).getSkillLevelById(id);
/** Returns whether a skill can be upgraded. Its level can't exceed that of the hero. */
const canRise = (level: number): boolean => level > 0 && level < Core.hero!.level;
const priceOf = ({ id, level }: Raised): number =>
  singleton(SkillDB).getSkillLevelUpCfg(id, level)?.coin ?? 0;

/**
 * Returns the price of all upgrades that the hero can afford. The server always upgrades the skill with the lowest
 * level, or of several the one with the lowest id.
 */
function sumOfSteps(skills: readonly Raised[]): number {
  const { coin, level: highest } = Core.hero!;
  const isBefore = (one: Raised, other: Raised) =>
    one.level - other.level || Number(one.id) - Number(other.id);
  for (let sum = 0; ; ) {
    const next = skills.reduce((first, each) => (isBefore(each, first) < 0 ? each : first));
    const row = singleton(SkillDB).getSkillLevelUpCfg(next.id, next.level);
    if (!row || next.level >= highest || sum + Math.trunc(row.coin) > coin) return sum;
    sum += Math.trunc(row.coin);
    next.level++;
  }
}

/**
 * Formats the damage of a skill, such as "120%+15": a share of the hero's attack, and a fixed amount. Empty after the
 * last level.
 */
function harmText(id: string, level: number): string {
  const row = singleton(SkillDB).getSkillLevelUpCfg(id, level);
  return row ? `${Math.trunc(accMul(row.formuleA, 100))}%+${row.formuleB}` : '';
}

function showPrice(label: SkillSkin['m_txtMoney1'], price: number): void {
  label.text = price;
  label.color = price > Core.hero!.coin ? RED : INK;
}
