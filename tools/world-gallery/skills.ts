/*
 * Connects a panel of buttons to a training ground. Buttons are added in the order in which the
 * sections are built, and their callbacks act on the one ground that showSkills returns. Switches
 * are read at the click, not when the button is made, so a change applies to the next cast.
 */
import { singleton } from '#framework/core/singleton';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { fightSettings } from '#world/combat/fightSettings';
import { DmgEffect } from '#world/combat/numbers/DmgEffect';
import { DmgInfo, Harm } from '#world/combat/numbers/DmgInfo';
import { ShakeManage } from '#world/render/view/shakes/ShakeManage';
import { Panel } from './Panel';
import { TrainingGround } from './TrainingGround';

const FACES = ['down', 'down right', 'right', 'up right', 'up', 'up left', 'left', 'down left'];
/**
 * Index into FACES, so it must follow any change of their order.
 */
const RIGHT = 2;
const SHAKES = 5;

/** Shows buttons for everything that can happen in a fight, and the messages between client and server. */
export function showSkills(): TrainingGround {
  const ground = new TrainingGround();
  const panel = new Panel();
  addOperators(ground, panel);
  addNumbers(ground, panel);
  panel.addTitle('others');
  for (let preset = 1; preset <= SHAKES; preset++) {
    panel.addButton(`shake ${preset}`, () => singleton(ShakeManage).shakeStage(preset));
  }
  panel.addButton('buff', () => ground.poison());
  panel.addButton('death', () => ground.kill());
  panel.addButton("another player's cast", () => ground.strikeByStranger());
  panel.addTitle('messages');
  ground.watch((text) => panel.log(text));
  return ground;
}

function addOperators(ground: TrainingGround, panel: Panel): void {
  panel.addTitle('operators');
  const withAction = panel.addSwitch('with action 11', false);
  const isDrawn = panel.addSwitch('effects drawn', true);
  panel.addChoice('towards ', FACES, RIGHT, (face) => ground.turnTo(face));
  const addCast = (skill: SkillCfg) => {
    // Keeps the action the skill came with. The click below writes into the shared skill object,
    // so without this copy switching 'with action 11' off again could not bring the old value
    // back.
    const { action } = skill;
    panel.addButton(skill.name, () => {
      // This setting is shared by the whole fight code, so it is set anew before each cast.
      fightSettings.showSkillEffect = isDrawn.checked;
      ground.cast(Object.assign(skill, { action: withAction.checked ? [11] : action }));
    });
  };
  // Splits the skills into two sections by the prefix of their name: each skill gets exactly one
  // button.
  const isOperator = ({ name }: SkillCfg) => name.startsWith('op');
  ground.skills.filter(isOperator).forEach(addCast);
  panel.addTitle('skills');
  ground.skills.filter((skill) => !isOperator(skill)).forEach(addCast);
}

function addNumbers(ground: TrainingGround, panel: Panel): void {
  panel.addTitle('numbers on a dummy and on the hero');
  for (const [name, harm] of Object.entries(Harm)) {
    panel.addButton(name.toLowerCase().replace('_', ' '), () => {
      const { hero, dummy } = ground;
      // The two calls swap dummy and hero, so one click shows the same harm of 1234 on both.
      singleton(DmgEffect).showEffect(DmgInfo.getInstance(harm, 1234, dummy, hero));
      singleton(DmgEffect).showEffect(DmgInfo.getInstance(harm, 1234, hero, dummy));
    });
  }
}
