import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { getResUrl } from '#tables/getResUrl';
import type { HouseSkillCfg } from '#tables/marriage/HouseSkillCfg';
import { purse } from '#tables/purse';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageService } from './MarriageService';
import { showMaterial, showWayTo } from './materials';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MARRIAGE_HOUSE_SKILL]: MarriageHouseSkillMediator;
  }
}

const GREEN = '#017D01';
const RED = '#E60303';
const inks = { enough: 0x017d01, short: 0xe60303 };

/** Popup with the present and the next level of a house skill. */
export class MarriageHouseSkillMediator extends screen('marriage', 'MarriageHouseSkill', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;
  private skill: HouseSkillCfg | undefined;

  override afterAllReady(): void {
    this.skin.m_nextSkill.m_btnLevelUp.onClick(this.raise, this);
  }

  updateSkill(skill: HouseSkillCfg): void {
    this.skill = skill;
    this.refresh();
  }

  @d_interest(Events.MARRIAGE_HOUSE_CHANGED)
  @d_interest(Events.MARRIAGE_HOUSE_SKILLS_CHANGED)
  protected refresh(): void {
    if (!this.skill) return;
    const { skillid } = this.skill;
    const marriage = singleton(MarriageProxy);
    const now = marriage.getSkill(skillid) ?? this.skill;
    const next = marriage.getSkill(skillid, 1);
    const { skin } = this;
    skin.m_icon.url = getResUrl(`p/marriage/${now.url}.png`);
    skin.m_txtName.text = now.name;
    skin.m_txtLevel.text = `LV.${now.level}`;
    skin.m_txtDesc.text = now.describe;
    skin.m_nextSkill.visible = next !== undefined;
    if (next) this.showNext(now, next);
  }

  private showNext(now: HouseSkillCfg, next: HouseSkillCfg): void {
    const { m_txtDesc, m_txtCondition, m_txtCount, m_costIcon, m_btnLevelUp } =
      this.skin.m_nextSkill;
    const isReached = singleton(MarriageProxy).houseLevel >= next.houesrLevel;
    m_txtDesc.text = next.describe;
    m_txtCondition.text = UBB.color(`洞府等级LV.${next.houesrLevel}`, isReached ? GREEN : RED);
    showMaterial(now.cost, m_txtCount, m_costIcon, inks);
    m_btnLevelUp.enabled = isReached;
  }

  private raise(): void {
    const { skillid } = this.skill!;
    const { cost } = singleton(MarriageProxy).getSkill(skillid)!;
    if (purse.canPay(cost)) this.service.houseSkillUpgrade_C2S({ skillType: skillid });
    else showWayTo(cost);
  }
}
