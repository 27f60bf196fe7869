import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { type EffectEntry, efDecodeMulti, toInt } from '#tables/skill/effectEntry';
import { type AniOptions, AniRender } from '../../render/AniRender';
import type { GUnit } from '../../units/GUnit';
import { AniController } from '../AniController';
import { AreaType } from '../areas';
import { OpBase } from './OpBase';

/** Opacity of effects that don't involve the hero */
const OTHERS_OPACITY = 0.4;
/** Scale of the effects of joint skills, which the hero and its companion cast together. */
const COMBINED_SCALE = 1.5;

const aroundCaster: readonly number[] = [
  AreaType.CIRCLE_AROUND_CASTER,
  AreaType.BOX_AROUND_CASTER,
  AreaType.THROWN_AROUND_CASTER,
];

/**
 * Plays effects on the ground around a unit. The skill's `params` control them; each subclass reads them in its own
 * order.
 */
export abstract class EffectOperator extends OpBase {
  private readonly steps = new Set<() => void>();
  /** Callbacks for the end of each running effect, by the effect's guid */
  private readonly effects = new Map<number, (() => void) | undefined>();

  /** Unit around which the effects are played */
  protected get unit(): GUnit | undefined {
    const { caster, mainTarget, skillCfg } = this.context;
    return aroundCaster.includes(skillCfg.areaType) ? caster : mainTarget;
  }

  protected override fire(): void {
    const { unit } = this;
    const { skillCfg } = this.context;
    const over = efDecodeMulti(skillCfg.skillEf);
    const effects = over.length > 0 ? over : efDecodeMulti(skillCfg.areaEf);
    const [first] = effects;
    if (unit && first) this.show(unit, first, effects);
  }

  /** Plays the effects on the ground. They stay where they are when the unit moves. */
  protected abstract show(unit: GUnit, first: EffectEntry, all: readonly EffectEntry[]): void;

  /**
   * Opacity of the effects. Only casts that involve the hero are fully visible, so that they stand out, except in the
   * opening scene.
   */
  protected get opacity(): number {
    return Core.isPveScene || this.concernsHero(this.context.caster) ? 1 : OTHERS_OPACITY;
  }

  // ---- parameters of the skill

  protected int(index: number, fallback = 0): number {
    const { params } = this.context.skillCfg;
    return index < params.length ? toInt(params[index]) : fallback;
  }

  protected num(index: number, fallback = 0): number {
    const { params } = this.context.skillCfg;
    return index < params.length ? Number(params[index]) || 0 : fallback;
  }

  // ---- delayed calls and effects

  /** Layer of the effects. Area effects are below the units, skill effects above. */
  protected get layer(): number {
    const isOver = this.context.skillCfg.skillEf.length > 0;
    return isOver ? LayerId.EFFECTS : LayerId.EFFECTS_UNDER_UNITS;
  }

  /** Calls a function after a delay in milliseconds, unless the cast ends before. */
  protected callLater(delay: number, step: () => unknown): void {
    if (delay <= 0) {
      step();
      return;
    }
    const run = () => {
      this.steps.delete(run);
      step();
      this.checkEnd();
    };
    this.steps.add(run);
    Global.callLater(run, delay);
  }

  /** Plays an effect. The cast doesn't end before the effect does. */
  protected play(
    { name }: EffectEntry,
    place: Readonly<Point>,
    options: AniOptions = {},
    onEnd?: () => void,
  ): AniRender | undefined {
    const scale = this.context.skillCfg.isCombined ? COMBINED_SCALE : 1;
    const all = { ...place, loop: 1, scale, ...options };
    const ani = AniController.playAniByPosition(name, all, this.layer);
    if (!ani) return undefined;
    ani.display.alpha = this.opacity;
    const { guid } = ani;
    ani.onCompleteFunc = () => this.endEffect(guid);
    this.effects.set(guid, onEnd);
    return ani;
  }

  protected endEffect(guid: number): void {
    AniRender.recycleByGuid(guid);
    const onEnd = this.effects.get(guid);
    if (!this.effects.delete(guid)) return;
    onEnd?.();
    this.checkEnd();
  }

  /** Ends a looping effect that has reached its destination, because it would play for ever. */
  protected arrived({ aniInfo, guid }: AniRender): void {
    if (aniInfo.actionInfo.isLoop) this.endEffect(guid);
  }

  protected override get isBusy(): boolean {
    return this.steps.size > 0 || this.effects.size > 0;
  }

  /** Cancels all delayed calls. Effects that are already playing go on to their end. */
  override onRecycle(): void {
    for (const step of this.steps) Global.clearCallLater(step);
    this.steps.clear();
    this.effects.clear();
    super.onRecycle();
  }
}
