import { Global } from '#framework/clock/Global';
import { Command, type CommandHandler } from '#framework/console/Command';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { SkillDB } from '#tables/skill/SkillDB';
import { AttackAction } from './combat/operators/AttackAction';
import { SkillContext } from './combat/SkillContext';
import { gameEngine } from './render/view/GameEngine';
import { AIManager } from './units/ai/AIManager';
import { AIState } from './units/ai/AIState';

/** What developers can do to the hero and its opponents. */
const commands: Readonly<Record<string, CommandHandler>> = {
  skillhelp() {
    Core.skillHelp = !Core.skillHelp;
    gameEngine.effectLayerHelp.clear();
  },

  stophero() {
    Core.unitEntity?.changeAITick(false);
    Core.pet?.changeAITick(false);
  },

  attackAll: () => singleton(AIManager).setStateType(AIState.EVERYBODY),

  shizhuang: (look) => Core.unitEntity?.unit?.setWeapon(look!),

  /** The hero casts a skill at itself, whether it has learned that or not. */
  showheji(skill) {
    const unit = Core.unitEntity?.unit;
    const cfg = singleton(SkillDB).getSkillCfg(skill!);
    if (!unit || !cfg) return;
    const context = SkillContext.getInstance(unit.guid, unit.guid, cfg);
    unit.startUnitAction(AttackAction.getOperator(context), Global.now, true);
  },
};

export function registerWorldCommands(): void {
  for (const [name, run] of Object.entries(commands)) Command.regCommandValue('@', name, run);
}
