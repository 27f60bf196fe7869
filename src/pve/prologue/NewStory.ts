import type { Point } from '#engine/geometry';
import { ticker } from '#engine/time/ticker';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { traceRelease } from '#framework/log/log';
import { continueWithoutScreen } from '#framework/modules/continueWithoutScreen';
import { $DD } from '#tables/DD';
import { MapLineDB } from '#tables/map/MapLineDB';
import { efDecode } from '#tables/skill/effectEntry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import { GuideModel } from '#ui/guide/GuideModel';
import { AniController } from '#world/combat/AniController';
import { DmgEffect } from '#world/combat/numbers/DmgEffect';
import { DmgInfo, Harm } from '#world/combat/numbers/DmgInfo';
import { AttackAction } from '#world/combat/operators/AttackAction';
import { SkillContext } from '#world/combat/SkillContext';
import { grid2Map } from '#world/map/cells';
import { clearMap } from '#world/map/clearMap';
import { AniRender } from '#world/render/AniRender';
import { gameEngine } from '#world/render/view/GameEngine';
import { walkingTime } from '#world/units/actions/walkingTime';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { BurntField } from './BurntField';
import { HERO, HEROINE } from './cast';
import { EndCaption } from './EndCaption';
import { LordFall } from './LordFall';
import {
  type Command,
  readCells,
  readJointAttack,
  readOrigin,
  readSteps,
  readUnits,
} from './script';

const MAP = 9001;
const LAST_ARROW = 99_999;
/** Pixels by which the hero leaps for the joint skill */
const LEAP_HEIGHT = 110;
const ARROW_AFTER_MS = 500;
const SKILL_MS = 2000;
const JOINT_ATTACK_MS = 4000;
const FLIGHT_MS = 500;
/** Milliseconds to wait for a speech bubble that has to load. After that the story continues without it. */
const MAX_TEXT_WAIT_MS = 5000;

const unitOf = (guid: number): GUnit | undefined => singleton(FightController).getEntity(guid);

/** The old battle in the memory of a new hero. The script in the table `Story` moves all units, without a server. */
export class NewStory {
  private readonly origin = readOrigin();
  private readonly steps = readSteps();
  private readonly field = new BurntField();
  private readonly caption = new EndCaption();
  private readonly fall = new LordFall();
  /** Callbacks of all delayed commands that have not run yet. They are cancelled when the story ends. */
  private readonly waiting = new Set<() => void>();
  private step = -1;
  private isJointAttack = false;
  private isOver = false;

  constructor(private readonly onEnd: () => void) {}

  start(): void {
    const map = singleton(MapLineDB).getMapInfo(MAP)!;
    Core.currentMap = map;
    gameEngine.enterMap(map);
    this.field.enter();
    gameEngine.camera.lookat(grid2Map({ ...this.origin }));
    this.next();
  }

  /** Ends the story, also when the player skips it. */
  storyOver(): void {
    if (this.isOver) return;
    this.isOver = true;
    traceRelease('新手引导结束');
    for (const action of this.waiting) Global.clearCallLater(action, this);
    this.waiting.clear();
    this.caption.dispose();
    this.fall.dispose();
    this.field.dispose();
    toggle(ScreenId.DIALOGUE_2, -1);
    singleton(GuideModel).remove();
    clearMap();
    gameEngine.camera.lookat(undefined);
    Core.currentMap = undefined;
    Core.isPveScene = false;
    dispatch(Events.PROLOGUE_FINISHED);
    toggle(ScreenId.CENTER, -1);
    this.onEnd();
  }

  // ---- steps of the script

  private next(): void {
    if (this.isOver) return;
    const commands = this.steps[++this.step];
    if (commands) this.play(commands);
    else if (this.step === this.steps.length) this.askForJointAttack();
  }

  /** Runs the commands of a step. The last one determines when the next step begins. */
  private play(commands: readonly Command[]): void {
    const { step } = this;
    const goOn = () => {
      if (this.step === step) this.next();
    };
    commands.forEach((command, index) => {
      this.run(command, index === commands.length - 1 ? goOn : undefined, goOn);
    });
  }

  private run([word, ...fields]: Command, onEnd: (() => void) | undefined, goOn: () => void): void {
    const [a = '', b = '', c = '', d = '', e = '', f = '', g = ''] = fields;
    if (word === 'eff') this.showEffect(a, this.cellAt(b), onEnd);
    else if (word === 'unit') this.addUnits(a, readCells(b), Number(c), Number(d), onEnd);
    else if (word === 'move') this.walk(readUnits(a), b, onEnd);
    else if (word === 'talk') this.talk(Number(a), b, Number(c), goOn);
    else if (word === 'skill') {
      const rounds = { count: Number(f) || 1, pause: Number(g) || 0 };
      this.later(Number(d), () => this.cast(a, Number(b), readUnits(c), Number(e), rounds, onEnd));
    } else if (word === 'skilleff') {
      this.later(Number(d), () => this.shoot(a, Number(b), readUnits(c), Number(e), onEnd));
    }
  }

  private later(ms: number, action: () => void): void {
    if (ms <= 0) {
      action();
      return;
    }
    const due = () => {
      this.waiting.delete(due);
      action();
    };
    this.waiting.add(due);
    Global.callLater(due, ms, this);
  }

  private cellAt(text: string): Point {
    const [{ x, y }] = readCells(text) as [Point];
    return { x: this.origin.x + x, y: this.origin.y + y };
  }

  // ---- commands of the script

  private showEffect(key: string, cell: Point, onEnd: (() => void) | undefined): void {
    const parent = layerTree.getLayer(LayerId.EFFECTS);
    const pos = grid2Map(cell);
    const effect = AniRender.getAni(key, { parent, pos, play: true, onCompleteFunc: onEnd });
    if (!effect) onEnd?.();
  }

  private addUnits(
    templateId: string,
    cells: readonly Point[],
    firstId: number,
    faceTo: number,
    onEnd: (() => void) | undefined,
  ): void {
    const { name, hp } = $DD.Monster[templateId]!;
    const monsters = cells.map(({ x, y }, index) => ({
      id: firstId + index,
      templateId,
      name,
      level: 1,
      curHp: hp,
      maxHp: hp,
      velocity: 300,
      attackSpeed: 200,
      faceTo,
      x: this.origin.x + x,
      y: this.origin.y + y,
      clientState: 0,
      camp: 3,
    }));
    singleton(ElementEditer).createMonsterDto(monsters);
    if (firstId === HERO && Core.hero!.gender === 1) unitOf(HERO)?.changeCloth(HEROINE);
    onEnd?.();
  }

  private walk(guids: readonly number[], target: string, onEnd: (() => void) | undefined): void {
    const goal = grid2Map(this.cellAt(target));
    let longest = 0;
    for (const guid of guids) {
      const unit = unitOf(guid);
      if (!unit) continue;
      longest = Math.max(longest, walkingTime(unit, goal, unit.speed));
      unit.moveTo(goal.x, goal.y);
    }
    if (onEnd) this.later(longest, onEnd);
  }

  private talk(guid: number, text: string, ms: number, goOn: () => void): void {
    ticker.callAtFrameEnd(() => {
      if (this.isOver) return;
      mediatorExec(ScreenId.DIALOGUE_2, false, 'startDialogue', true, text, guid, goOn, this, ms);
      continueWithoutScreen(ScreenId.DIALOGUE_2, goOn, MAX_TEXT_WAIT_MS);
    }, this);
  }

  private cast(
    skill: string,
    casterId: number,
    targets: readonly number[],
    harm: number,
    { count, pause }: { count: number; pause: number },
    onEnd: (() => void) | undefined,
  ): void {
    singleton(GuideModel).remove();
    const caster = unitOf(casterId);
    const cfg = singleton(SkillDB).getSkillCfg(skill);
    if (caster && cfg) {
      const operator = AttackAction.getOperator(
        SkillContext.getInstance(casterId, targets[0], cfg),
      );
      if (cfg.hasAction) caster.startUnitAction(operator, Global.now, true);
      else if (caster.isBoss) caster.toAttack();
    }
    for (let round = 1; round <= count; round++) {
      this.later(count > 1 ? round * pause : 0, () => this.hurt(targets, harm, cfg));
    }
    if (onEnd && !this.isJointAttack) this.later(SKILL_MS, onEnd);
  }

  /** Shows an effect that flies from the caster to the first target. */
  private shoot(
    key: string,
    casterId: number,
    targets: readonly number[],
    harm: number,
    onEnd: (() => void) | undefined,
  ): void {
    const [caster, target] = [unitOf(casterId), unitOf(targets[0]!)];
    const parent = layerTree.getLayer(LayerId.EFFECTS);
    const effect =
      caster && target && AniRender.getAni(key, { parent, pos: caster, play: true, loop: -1 });
    if (effect) {
      const { guid, display } = effect;
      Global.getTween(display).to({ x: target.x, y: target.y }, FLIGHT_MS);
      this.later(FLIGHT_MS, () => AniRender.recycleByGuid(guid));
    }
    this.later(FLIGHT_MS, () => {
      this.hurt(targets, harm);
      onEnd?.();
    });
  }

  private hurt(targets: readonly number[], base: number, skill?: SkillCfg): void {
    const hero = unitOf(HERO);
    const effect = efDecode(skill?.hitEf);
    for (const guid of targets) {
      const unit = unitOf(guid);
      if (!unit || !hero || unit.hp <= 0) continue;
      const harm = Math.floor(base * (0.9 + 0.2 * Math.random()));
      const kind = Math.random() < 0.1 ? Harm.CRITICAL : Harm.HIT;
      singleton(DmgEffect).showEffect(DmgInfo.getInstance(kind, harm, unit, hero));
      if (effect) AniController.playAniByType(effect.count, effect.name, unit, effect.loop);
      unit.gestures.bend();
      unit.updateHp(unit.hp - harm, unit.maxHp);
      if (unit.isBoss) dispatch(Events.UNIT_HP_CHANGED, { guid, curHp: unit.hp });
      if (unit.hp > 0) continue;
      if (unit.isBoss) this.fall.begin(unit);
      else unit.dead();
    }
  }

  // ---- end of the battle

  /** Shows only the button of the joint skill, with an arrow. */
  private askForJointAttack(): void {
    toggle(ScreenId.CENTER, 1);
    this.later(ARROW_AFTER_MS, () => {
      const arrow = $DD.Guide[LAST_ARROW];
      if (arrow) singleton(GuideModel).showGuildeArrow(arrow);
    });
  }

  /** Casts the joint skill, after a tap on the button or some time. */
  heji(): void {
    if (this.isJointAttack || this.isOver) return;
    this.isJointAttack = true;
    const hero = unitOf(HERO);
    hero?.gestures.leap(0, LEAP_HEIGHT);
    hero?.toAttack();
    this.run(readJointAttack(), undefined, () => {});
    this.later(JOINT_ATTACK_MS, () => this.caption.show(() => this.storyOver()));
  }
}
