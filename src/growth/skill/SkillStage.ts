import type { Point } from '#engine/geometry';
import { getTween } from '#engine/time/Tween';
import type { UIComponent } from '#engine/ui/UIComponent';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { pointPolarAdd } from '#framework/util/geometry';
import { type EffectEntry, efDecode, efDecodeMulti } from '#tables/skill/effectEntry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { AniRender } from '#world/render/AniRender';
import { ImageUnit } from '#world/units/ImageUnit';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';
import { SkillPerformance } from './SkillPerformance';

/** Scale of the hero, compared with that on the map. */
const ZOOM = 1.5;
const REST_MS = 1400;
const MOVEMENT_MS = 600;
/** Direction to the right, in which both the face and the weapon are visible. */
const FACE = 1;
const CHEST = -40;
/** Ways to distribute a skill's effects around the hero. Values of `optype` in the table of skills. */
const Spread = { BLOWS: 1, RINGS: 5, FAN: 7, FLIGHT: 11 };
/** Radius of each ring, and number of effects on it. Smaller than on a map. */
const RINGS = [
  [62, 6],
  [122, 9],
] as const;
const FLATNESS = 0.4;
const FAN = [-16, 0, 16, 164, 180, 196];
const FLIGHT = { way: 130, ms: 450 };
const SHOWER_MS = 80;
const FEET: Readonly<Point> = { x: 0, y: 0 };

/** Shows the hero on a round stage, where it repeats the selected skill with pauses. */
export class SkillStage {
  private hero: ImageUnit | undefined;
  private skill: SkillCfg | undefined;

  constructor(private readonly place: UIComponent) {}

  show(skill: SkillCfg): void {
    if (skill === this.skill) return;
    this.skill = skill;
    this.hero ??= this.enter();
    this.perform();
  }

  leave(): void {
    Global.clearCallLater(this.perform, this);
    Global.clearCallLater(this.shower, this);
    this.hero?.recycle();
    this.hero = this.skill = undefined;
  }

  private enter(): ImageUnit {
    const { gender, clothesIllusion, armsIllusion } = Core.hero!;
    const hero = recyclable(ImageUnit);
    hero.initialize(getRolePst(gender));
    hero.setCloth(getRoleCloth(gender, clothesIllusion));
    hero.setWeapon(getRoleWeapon(gender, armsIllusion));
    hero.faceTo = FACE;
    hero.scale = ZOOM;
    hero.addToContainer(this.place.display);
    return hero;
  }

  private perform(): void {
    const { action, params, optype, atkEf, skillEf, areaEf } = this.skill!;
    const isBlow = optype === Spread.BLOWS;
    const movements = isBlow ? action : action.slice(0, 1);
    const performance = new SkillPerformance(movements, (round) => {
      if (isBlow) this.play(`${params[round]}_${FACE}`, FEET);
    });
    this.hero!.startUnitAction(performance, Global.now, true);
    for (const { name } of efDecodeMulti(atkEf)) this.play(name, FEET, 0);
    Global.clearCallLater(this.shower, this);
    const [effect] = efDecodeMulti(skillEf.length > 0 ? skillEf : areaEf);
    if (effect) this.spread(effect);
    Global.clearCallLater(this.perform, this);
    Global.callLater(this.perform, REST_MS + MOVEMENT_MS * movements.length, this);
  }

  private spread(effect: EffectEntry): void {
    const { optype, hitEf } = this.skill!;
    if (optype === Spread.FAN) for (const angle of FAN) this.throw(effect.name, angle);
    else if (optype === Spread.FLIGHT) this.throw(effect.name, 0, efDecode(hitEf)?.name);
    else if (optype === Spread.RINGS) {
      for (const [radius, count] of RINGS) {
        for (let i = 0; i < count; i++) {
          const angle = (360 * i) / count;
          this.play(effect.name, pointPolarAdd(FEET, radius, FLATNESS * radius, angle), 0);
        }
      }
    } else this.shower(effect.name, 2 * effect.count);
  }

  /** Plays effects that fall from the sky one after the other, at different places. */
  private shower(name: string, left: number): void {
    if (left <= 0) return;
    const radius = 60 + ((left * 47) % 90);
    this.play(name, pointPolarAdd(FEET, radius, FLATNESS * radius, left * 137), 0);
    Global.callLater(this.shower, SHOWER_MS, this, name, left - 1);
  }

  private throw(name: string, angle: number, hit?: string): void {
    const start = { x: 0, y: CHEST * ZOOM };
    const end = pointPolarAdd(start, FLIGHT.way, FLIGHT.way / 2, angle);
    const ani = this.play(name, start, undefined, -1);
    if (!ani) return;
    const { guid, display } = ani;
    display.rotation = angle;
    if (Math.abs(angle - 180) < 90) display.scaleY *= -1;
    getTween(display)
      .to({ ...end }, FLIGHT.ms)
      .call(() => {
        AniRender.recycleByGuid(guid);
        if (hit) this.play(hit, { x: end.x, y: 0 });
      });
  }

  /** Plays an effect. `childIdx` 0 puts it on the ground behind the hero. Does nothing after the stage has closed. */
  private play(name: string, at: Point, childIdx?: number, loop = 1): AniRender | undefined {
    if (!this.hero) return undefined;
    const parent = this.place.display;
    const order = childIdx === undefined ? {} : { childIdx };
    return AniRender.getAni(name, { parent, ...at, ...order, scale: ZOOM * 0.8, loop, play: true });
  }
}
