import type { Context } from '../common/canvas';
import { fade, mix } from '../common/colours';
import { type Effect, type EffectPainter, loop } from './effect';
import { glow, solid } from './light';
import { writeWord } from './writeWord';

const HALF_WIDTH = 98;
const HALF_HEIGHT = 24;

const Tone = {
  GREEN: '#5fd07a',
  BLUE: '#59b8ff',
  VIOLET: '#c07aff',
  GOLD: '#ffc23a',
  RED: '#ff6a4a',
};

/** What heroes wear over their heads: brush writing on a dark band. */
export const titles = {
  title_power1: title('战力无双', Tone.RED),
  title_power2: title('战力超群', Tone.GOLD),
  title_power3: title('战力不凡', Tone.VIOLET),
  title_level1: title('仙道第一', Tone.RED),
  title_level2: title('仙道翘楚', Tone.GOLD),
  title_level3: title('仙道新锐', Tone.VIOLET),
  title_hero1: title('初入仙途', Tone.GREEN),
  title_hero2: title('小有所成', Tone.BLUE),
  title_hero3: title('名动一方', Tone.VIOLET),
  title_hero4: title('威震九州', Tone.GOLD),
  title_hero5: title('举世无双', Tone.RED),
  title_task1: title('侠骨丹心', Tone.GREEN),
  title_task2: title('济世仁侠', Tone.BLUE),
  title_rebirth1: title('脱胎换骨', Tone.VIOLET),
  title_rebirth2: title('渡劫真仙', Tone.GOLD),
  title_rebirth3: title('万劫不灭', Tone.RED),
  title_rebirth4: title('超凡入圣', Tone.VIOLET),
  title_rebirth5: title('道法自然', Tone.GOLD),
  title_rebirth6: title('与天同寿', Tone.RED),
  title_goals: title('百战功成', Tone.GOLD),
  title_bosses: title('诸魔辟易', Tone.VIOLET),
  title_dungeons: title('踏遍秘境', Tone.BLUE),
  title_kills: title('万妖伏首', Tone.RED),
  title_stars: title('摘星揽月', Tone.GOLD),
  title_camp1: title('青云宗主', Tone.GOLD),
  title_camp2: title('天剑宗主', Tone.GOLD),
  title_camp3: title('逍遥宗主', Tone.GOLD),
  title_moon: title('月下仙君', Tone.BLUE),
  title_flower: title('百花之主', Tone.VIOLET),
  title_dragon: title('御龙真君', Tone.GOLD),
  title_sword: title('一剑凌霄', Tone.RED),
  title_duels: title('论剑称雄', Tone.RED),
  title_pillar: title('宗门砥柱', Tone.GOLD),
} satisfies Record<string, Effect>;

export type TitlePicture = keyof typeof titles;

function title(word: string, colour: string): Effect {
  return loop(10, 120, honour(word, colour));
}

/** A light runs along the foot of the band. */
function honour(word: string, colour: string): EffectPainter {
  return (context, progress) => {
    solid(context, () => paintBand(context, colour));
    writeWord(context, word, -1, 42, colour, 1);
    const x = HALF_WIDTH * (2 * progress - 1);
    const strength = 1 - Math.abs(2 * progress - 1);
    glow(context, { x, y: HALF_HEIGHT - 2 }, 16, colour, strength);
    glow(context, { x: -x, y: 2 - HALF_HEIGHT }, 16, colour, strength);
  };
}

function paintBand(context: Context, colour: string): void {
  const band = (tone: string, strength: number) => {
    const fill = context.createLinearGradient(-HALF_WIDTH, 0, HALF_WIDTH, 0);
    fill.addColorStop(0, fade(tone, 0));
    fill.addColorStop(0.22, fade(tone, strength));
    fill.addColorStop(0.78, fade(tone, strength));
    fill.addColorStop(1, fade(tone, 0));
    return fill;
  };
  context.fillStyle = band(mix(colour, '#0e1426', 0.82), 0.85);
  context.fillRect(-HALF_WIDTH, -HALF_HEIGHT, 2 * HALF_WIDTH, 2 * HALF_HEIGHT);
  context.fillStyle = band(colour, 0.9);
  for (const y of [-HALF_HEIGHT, HALF_HEIGHT - 2]) {
    context.fillRect(-HALF_WIDTH, y, 2 * HALF_WIDTH, 2);
  }
}
