import { Command } from '#framework/console/Command';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { SkillModel } from '#world/combat/SkillModel';
import { showNewSkill } from '#world/combat/showNewSkill';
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
    Command.regCommands('skill', {
      jihuoskill: {
        help: 'Show a skill as if it were new: @ jihuoskill 1005',
        run: (id) => showNewSkill(id!),
      },
    });
  },
};
