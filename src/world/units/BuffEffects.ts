import type { BuffCfg } from '#tables/map/BuffCfg';
import { AniRender } from '../render/AniRender';
import type { GUnit } from './GUnit';

const Place = { HEAD: 1, CHEST: 2, FEET: 3 } as const;
/**
 * Height of the head in pixels for which the effects are made. They are scaled for other units, unless the buff's row
 * has a scale.
 */
const MODEL_HEIGHT = 160;

/** Shows the effects of a unit's buffs */
export class BuffEffects {
  /** Guid of each buff's current effect, by the buff's guid */
  private readonly guids = new Map<number, number>();

  constructor(private readonly unit: GUnit) {}

  /** Plays the starting effect of a buff once, followed by the lasting one. */
  add(buffId: number, cfg: BuffCfg): void {
    const showLasting = () => this.show(buffId, cfg, cfg.special);
    if (!this.show(buffId, cfg, cfg.starteff, showLasting)) showLasting();
  }

  remove(buffId: number): void {
    AniRender.recycleByGuid(this.guids.get(buffId) ?? 0);
    this.guids.delete(buffId);
  }

  clear(): void {
    for (const id of [...this.guids.keys()]) this.remove(id);
  }

  private show(buffId: number, cfg: BuffCfg, key: string, then?: () => void): boolean {
    this.remove(buffId);
    const { headY } = this.unit;
    const ani = AniRender.getAni(key, {
      parent: this.unit.body,
      y: this.heightOf(cfg.speciallayer),
      scale: cfg.scale || Math.abs(headY / MODEL_HEIGHT),
      loop: then ? 1 : 0,
      play: true,
      onCompleteFunc: then,
    });
    if (ani) this.guids.set(buffId, ani.guid);
    return ani !== undefined;
  }

  private heightOf(place: number): number {
    const { headY, hurtY } = this.unit;
    if (place === Place.HEAD) return headY;
    return place === Place.CHEST ? hurtY : 0;
  }
}
