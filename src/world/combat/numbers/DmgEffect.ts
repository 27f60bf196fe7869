import { BaojiMonsterEffect } from './BaojiMonsterEffect';
import type { BaseEffect } from './BaseEffect';
import { type DmgInfo, Harm } from './DmgInfo';
import { HealEffect } from './HealEffect';
import { MissEffect } from './MissEffect';
import { MonsterNormalEffect } from './MonsterNormalEffect';
import { NormalEffect } from './NormalEffect';
import { ZhongduEffect } from './ZhongduEffect';

/** Letters for which the bitmap fonts of the damage numbers contain a word or a sign */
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

/** Shows damage numbers and healed hit points above units */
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

  /** Discards the damage numbers that have not been shown yet. */
  dispose(): void {
    for (const pair of Object.values(this.effectMaps)) {
      pair?.own.dispose();
      pair?.other?.dispose();
    }
  }
}
