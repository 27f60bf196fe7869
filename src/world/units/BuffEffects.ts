import type { BuffCfg } from '#tables/map/BuffCfg';
import { AniRender } from '../render/AniRender';
import type { GUnit } from './GUnit';

const Place = { HEAD: 1, CHEST: 2, FEET: 3 } as const;
/** Buffs are drawn for a unit whose head is so high, unless their row has a scale. */
const MODEL_HEIGHT = 160;

/** Shows on a unit which buffs it has. */
export class BuffEffects {
  /** The guids of the effects by those of the buffs. */
  private readonly guids = new Map<number, number>();

  constructor(private readonly unit: GUnit) {}

  /** The effect with which the buff begins plays once, and is followed by the lasting one. */
  add(buffId: number, cfg: BuffCfg): void {
    const last = () => this.show(buffId, cfg, cfg.special);
    if (!this.show(buffId, cfg, cfg.starteff, last)) last();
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
