import { BaojiMonsterEffect } from './BaojiMonsterEffect';
import type { BaseEffect } from './BaseEffect';
import { type DmgInfo, Harm } from './DmgInfo';
import { HealEffect } from './HealEffect';
import { MissEffect } from './MissEffect';
import { MonsterNormalEffect } from './MonsterNormalEffect';
import { NormalEffect } from './NormalEffect';
import { ZhongduEffect } from './ZhongduEffect';

/** In the fonts of the numbers the letters are words and signs. */
const Glyph = { MISSED: 'r', DODGED: 'm', SIGN: 'a' };
const SIGNED = `${Glyph.SIGN}-`;

/** How a number shows, when the hero's side has made the hit and when the hero suffers it. */
interface Look {
  own: BaseEffect;
  other?: BaseEffect;
}

/** The numbers that float over whoever is hit. */
export class DmgEffect {
  private readonly effectMaps: Partial<Record<number, Look>> = {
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
    const look = this.effectMaps[info.harm];
    const effect = info.casterIsSelf ? look?.own : (look?.other ?? look?.own);
    if (effect) effect.showEffect(info);
    else info.recycle();
  }

  /** Drops the numbers that have not begun to show. */
  dispose(): void {
    for (const look of Object.values(this.effectMaps)) {
      look?.own.dispose();
      look?.other?.dispose();
    }
  }
}
