import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import type { HouseSkillCfg } from '#tables/marriage/HouseSkillCfg';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import { ExpBar } from '#ui/raising/ExpBar';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageService } from './MarriageService';
import { showMaterial, usePieces } from './materials';

const FULL = 516;

/** Screen of the couple's house with its skills. */
export class MarriageHouseMediator extends screen('marriage', 'MarriageHouse') {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;
  private light!: ExpBar;

  private get marriage(): MarriageProxy {
    return singleton(MarriageProxy);
  }

  private get skills(): readonly HouseSkillCfg[] {
    return singleton(MarriageDB).marryHouseSkillList;
  }

  override afterAllReady(): void {
    const { m_effSp2, m_list, m_btnLevelUp2, m_btnAllLevelUp2 } = this.skin;
    this.light = new ExpBar(m_effSp2);
    m_list.itemRenderer = (index, item) => {
      const { skillid, url, name } = this.skills[index]!;
      const level = this.marriage.skillData[skillid] ?? 0;
      item.m_icon.url = getResUrl(`p/marriage/${url}.png`);
      item.m_icon.grayed = level === 0;
      item.m_txtName.text = `${name}Lv.${level}`;
      item.m_steak.visible = this.marriage.canRaise(skillid);
    };
    m_list.onItemTap((index) => this.openSkill(this.skills[index]!));
    m_btnLevelUp2.onClick(() => this.build(false));
    m_btnAllLevelUp2.onClick(() => this.build(true));
  }

  override awake(): void {
    this.light.open();
    this.showHouse();
    this.service.marriageHouseData_C2S();
  }

  override sleep(): void {
    this.light.close();
  }

  @d_interest(Events.MARRIAGE_HOUSE_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected showHouse(): void {
    const { skin } = this;
    const { houseLevel, houseExp } = this.marriage;
    const { exp = 0 } = $DD.HouseUp[houseLevel] ?? {};
    const hasNext = $DD.HouseUp[houseLevel + 1] !== undefined;
    const share = hasNext && exp > 0 ? houseExp / exp : 1;
    skin.m_txtLevel2.text = `LV.${houseLevel}`;
    skin.m_txtProgress2.text = `${houseExp}/${exp}`;
    skin.m_bar2.width = Math.trunc(share * FULL);
    this.light.show(share);
    showMaterial($DD.Marry[1]!.houseCost, skin.m_txtCount2, skin.m_costIcon2);
    for (const button of [skin.m_btnLevelUp2, skin.m_btnAllLevelUp2]) {
      button.enabled = hasNext;
      button.isShowRedPoint(this.marriage.canRaiseHouse());
    }
    this.showSkills();
  }

  @d_interest(Events.MARRIAGE_HOUSE_SKILLS_CHANGED)
  protected showSkills(): void {
    this.skin.m_list.count = this.skills.length;
  }

  private openSkill(skill: HouseSkillCfg): void {
    const { skillid, name } = skill;
    if (this.marriage.skillData[skillid]) {
      mediatorExec(ScreenId.MARRIAGE_HOUSE_SKILL, true, 'updateSkill', true, skill);
    } else {
      showClientTips(`洞府${singleton(MarriageDB).openSkillLevelData[skillid]}级解锁${name}`);
    }
  }

  private build(isAll: boolean): void {
    usePieces($DD.Marry[1]!.houseCost, isAll, (count) => this.service.houseUpgrade_C2S({ count }));
  }
}
