import { Command } from '#framework/console/Command';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { SkillDB } from '#tables/skill/SkillDB';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { SkillModel } from '#world/combat/SkillModel';
import { showActivation } from '#world/showActivation';
import { CluesModel } from './CluesModel';
import { JingmaiProxy } from './JingmaiProxy';
import { JingmaiService } from './JingmaiService';
import { ShenwuService } from './ShenwuService';

export const skill: Feature = {
  services: { [ServiceId.JINGMAI]: JingmaiService, [ServiceId.SHENWU]: ShenwuService },
  screens: { [ScreenId.SKILL]: 'SkillMediator' },
  badges: {
    [Badge.SKILL_UPGRADE]: () => singleton(SkillModel).badgeHasAllUpdate(),
    [Badge.JINGMAI]: () => singleton(JingmaiProxy).updateSteak(),
    [Badge.CLUES]: () => singleton(CluesModel).getCluesSteak(),
  },
  firstConnection() {
    Command.regCommandValue('@', 'jihuoskill', (id) => {
      const skill = singleton(SkillDB).getSkillCfg(id!);
      if (!skill) return;
      showActivation('m_skill', skill.url, `获得${skill.name}`, 1);
    });
  },
};
