import { Global } from '#framework/clock/Global';
import { Command, type ConsoleCommand } from '#framework/console/Command';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { SkillDB } from '#tables/skill/SkillDB';
import { AttackAction } from './combat/operators/AttackAction';
import { SkillContext } from './combat/SkillContext';
import { gameEngine } from './render/view/GameEngine';
import { AIManager } from './units/ai/AIManager';
import { AIState } from './units/ai/AIState';

/** Developers' commands for the hero and its opponents. */
const commands: Readonly<Record<string, ConsoleCommand>> = {
  skillhelp: {
    help: '',
    run() {
      Core.skillHelp = !Core.skillHelp;
      gameEngine.effectLayerHelp.clear();
    },
  },

  stophero: {
    help: 'Stop the hero and its pet',
    run() {
      Core.unitEntity?.changeAITick(false);
      Core.pet?.changeAITick(false);
    },
  },

  attackAll: {
    help: 'Let the hero attack players and monsters alike',
    run: () => singleton(AIManager).setStateType(AIState.EVERYBODY),
  },

  shizhuang: {
    help: "Change the look of the hero's weapon: @ shizhuang NA11",
    run: (look) => Core.unitEntity?.unit?.setWeapon(look!),
  },

  showheji: {
    help: 'Let the hero cast any skill at itself: @ showheji 1005',
    run(skill) {
      const unit = Core.unitEntity?.unit;
      const cfg = singleton(SkillDB).getSkillCfg(skill!);
      if (!unit || !cfg) return;
      const context = SkillContext.getInstance(unit.guid, unit.guid, cfg);
      unit.startUnitAction(AttackAction.getOperator(context), Global.now, true);
    },
  },
};

export const registerWorldCommands = (): void => Command.regCommands('world', commands);
