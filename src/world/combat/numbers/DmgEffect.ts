import { BaojiMonsterEffect } from './BaojiMonsterEffect';
import type { BaseEffect } from './BaseEffect';
import { type DmgInfo, Harm } from './DmgInfo';
import { HealEffect } from './HealEffect';
import { MissEffect } from './MissEffect';
import { MonsterNormalEffect } from './MonsterNormalEffect';
import { NormalEffect } from './NormalEffect';
import { ZhongduEffect } from './ZhongduEffect';

/** Letters that the fonts of the numbers draw as words or signs */
const Glyph = { MISSED: 'r', DODGED: 'm', SIGN: 'a' };
const SIGNED = `${Glyph.SIGN}-`;

/**
 * Effects for one type of hit: `own` if the hero's side has hit, `other` if the hero was hit. `own` is the default for
 * both.
 */
interface EffectPair {
  own: BaseEffect;
  other?: BaseEffect;
}

/** Shows numbers above the units that are hit */
export class DmgEffect {
  private readonly effectMaps: Partial<Record<number, EffectPair>> = {
    [Harm.HIT]: {
      own: new NormalEffect('normal', '-'),
      other: new MonsterNormalEffect('normal_m', '-'),
    },
    [Harm.MISS]: {
      own: new MissEffect('miss', Glyph.MISSED),
      other: new MissEffect('miss', Glyph.DODGED),
    },
    [Harm.CRITICAL]: {
      own: new NormalEffect('baoji', SIGNED),
      other: new BaojiMonsterEffect('normal_m', SIGNED),
    },
    [Harm.HEAL]: { own: new HealEffect('heal', `${Glyph.SIGN}+`) },
    [Harm.POISON]: {
      own: new ZhongduEffect('zhongdu', SIGNED),
      other: new ZhongduEffect('zhongdu', SIGNED),
    },
    [Harm.BURN]: { own: new NormalEffect('shaozhuo', SIGNED) },
    [Harm.BLEED]: { own: new NormalEffect('liuxue', SIGNED) },
    [Harm.PET_HIT]: { own: new NormalEffect('normal_pet', SIGNED) },
    [Harm.COMBINED_HIT]: { own: new NormalEffect('normal', SIGNED) },
  };

  showEffect(info: DmgInfo): void {
    const pair = this.effectMaps[info.harm];
    const effect = info.casterIsSelf ? pair?.own : (pair?.other ?? pair?.own);
    if (effect) effect.showEffect(info);
    else info.recycle();
  }

  /** Drops the numbers that have not appeared yet. */
  dispose(): void {
    for (const pair of Object.values(this.effectMaps)) {
      pair?.own.dispose();
      pair?.other?.dispose();
    }
  }
}
