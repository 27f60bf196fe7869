import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { off, on } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { efDecodeMulti } from '#tables/skill/effectEntry';
import { getFaceTo8$ } from '../../render/FaceToUtils';
import { UnitAction } from '../../units/actions/UnitAction';
import { EntityController } from '../../units/control/EntityController';
import type { GUnit } from '../../units/GUnit';
import type { Unit } from '../../units/Unit';
import { AniController } from '../AniController';
import { fightSettings } from '../fightSettings';
import { shakesGround, trySendRealFire } from '../realFire';
import type { SkillContext } from '../SkillContext';
import { Spotlight } from '../Spotlight';

/** Time that the ground stays dark during a joint skill: until its last hit */
const DARK_MS = 1500;

/** Share of the way to the opponent that heroes hop with each skill, except for ordinary attacks and joint skills */
const HOP = 0.5;

/**
 * Plays one cast. A cast with animations is an action of its caster: it hits at marked frames, and ends with the last
 * animation. Any other cast hits at intervals, and ends when all its effects have ended.
 *
 * Subclasses add their own effects in `fire`. An operator is created for one cast, and is not pooled.
 */
export class OpBase extends UnitAction {
  protected context!: SkillContext;
  private isOtherEffect = false;
  /** Number of the current animation in this cast, from 0 */
  protected loopCount = 0;
  private hitCount = 1;
  /** Number of hits that are still to come in a cast without animations */
  private harmCount = 0;
  private isOver = false;

  /** Starts the cast. With `isOtherEffect`, its effects are shown even if they don't involve the hero. */
  create(context: SkillContext, isOtherEffect: boolean): void {
    this.context = context;
    this.isOtherEffect = isOtherEffect;
    this.hitCount = context.skillCfg.hitCount;
    on(Events.MAP_CHANGE_STARTED, this.recycle, this);
    if (!context.skillCfg.hasAction) this.startHarm();
    this.startLoop();
  }

  // ---- animations of a cast

  private startLoop(): void {
    const { caster, mainTarget, skillCfg } = this.context;
    const { action, atkEf } = skillCfg;
    this._action = action[this.loopCount % action.length];
    if (!caster) return;
    if (mainTarget && mainTarget !== caster)
      caster.faceTo = getFaceTo8$(caster.seenAt, mainTarget.seenAt);
    if (skillCfg.isGeneralAttack) caster.gestures.strike(this._action, mainTarget);
    else if (caster.isRole && mainTarget && !skillCfg.isCombined)
      caster.gestures.hopTowards(mainTarget, HOP);
    // Bosses make a gesture when they cast skills that have no animation, such as fire and thunder.
    else if (!skillCfg.hasAction && caster.isBoss && caster.getCurrentAction()?.canStop)
      caster.toAttack();
    if (!this.isPlayEffect(caster)) return;
    if (skillCfg.isCombined && shakesGround(caster)) singleton(Spotlight).shine(DARK_MS);
    this.fire(caster);
    const starts = efDecodeMulti(atkEf);
    const start = starts[this.loopCount % starts.length];
    if (start) AniController.playAniByType(start.count, start.name, caster);
  }

  /** Shows the effects of the cast, once for each of its animations. Subclasses override this. */
  protected fire(_caster: GUnit): void {}

  /** Starts the next animation of the cast. If there is none, or no opponent is left, the cast ends. */
  override playComplete(unit: Unit): void {
    this.loopCount++;
    if (this.loopCount < this.hitCount && this.hasOpponent(unit)) {
      this.startLoop();
      return;
    }
    this._isEnd = true;
    singleton(EntityController).getEntity(unit.guid)?.attackEnded();
  }

  /** Returns whether the attack can go on. If the opponent is dead, the hero turns to another one within reach. */
  private hasOpponent(unit: Unit): boolean {
    const { context } = this;
    const { unitEntity } = Core;
    const isAlive = (context.mainTarget?.hp ?? 0) > 0;
    if (isAlive || !unitEntity || unit !== unitEntity.unit) return true;
    const next = unitEntity.getNewTarget();
    if (!next || getDist(unit, next) > context.skillCfg.distanceValid) return false;
    unitEntity.turnTo(next.guid);
    context.tid = next.guid;
    return true;
  }

  override get canStop(): boolean {
    return this._isEnd;
  }

  // ---- hits

  override dispatchEvent(): void {
    this.onfire(this.context);
  }

  protected onfire(context: SkillContext): void {
    trySendRealFire(context);
  }

  private get delay(): number {
    return this.context.skillCfg.hitInterval;
  }

  private startHarm(): void {
    this.harmCount = this.hitCount;
    timerUtil.add(this.delay, this.doHarmFire, this);
  }

  private doHarmFire(): void {
    this.harmCount--;
    if (this.harmCount === 0) timerUtil.remove(this.delay, this.doHarmFire, this);
    this.onfire(this.context);
    this.checkEnd();
  }

  // ---- end of the cast

  /** Whether effects are playing or still to come */
  protected get isBusy(): boolean {
    return false;
  }

  protected checkEnd(): void {
    const { cid, skillCfg } = this.context;
    if (skillCfg.hasAction || this.harmCount > 0 || this.isBusy) return;
    if (skillCfg.isGeneralAttack) singleton(EntityController).getEntity(cid)?.attackEnded();
    this.recycle();
  }

  override recycle = (): void => {
    if (this.isOver) return;
    this.isOver = true;
    this.onRecycle();
  };

  override onRecycle(): void {
    super.onRecycle();
    off(Events.MAP_CHANGE_STARTED, this.recycle, this);
    timerUtil.remove(this.delay, this.doHarmFire, this);
    this.context.recycle();
  }

  /**
   * Returns whether the effects of the cast are shown. Effects that don't involve the hero are hidden, unless the cast
   * began with `isOtherEffect`.
   */
  protected isPlayEffect(caster: GUnit): boolean {
    if (Core.isPveScene) return true;
    if (!Core.isActivity || !fightSettings.showSkillEffect) return false;
    return this.concernsHero(caster) || this.isOtherEffect;
  }

  protected concernsHero(caster: GUnit | undefined): boolean {
    const heroId = Core.hero?.id;
    return caster?.ownerId === heroId || this.context.tid === heroId;
  }
}
