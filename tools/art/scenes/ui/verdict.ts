import type { Canvas } from '@napi-rs/canvas';
import { GOLDEN, SILVER, writeWords } from '../../common/brush';
import { type Context, paintCanvas } from '../../common/canvas';
import { seededRandom } from '../../random';

const WIDTH = 600;
const HEIGHT = 240;

/** Pictures that announce a fight or its result: a word on a broad brush stroke, one a line: `p/result/NAME.png`. */
export const verdicts = {
  win: verdict('胜 利', '#b3261e', GOLDEN),
  lose: verdict('失 败', '#2c3a54', SILVER),
  over: verdict('寻宝结束', '#7a4a12', GOLDEN),
  fought: verdict('挑战结束', '#8c1f2a', GOLDEN),
  defended: verdict('守护结束', '#23466b', GOLDEN),
  boss: verdict('首领现身', '#5a1d3e', GOLDEN),
  challenge: verdict('挑战开始', '#23466b', GOLDEN),
};

/** Pictures with the results of duels: `p/arena/NAME.png`. */
export const duelVerdicts = {
  kuafupvpresult1: verdict('对决胜利', '#b3261e', GOLDEN),
  kuafupvpresult2: verdict('对决落败', '#2c3a54', SILVER),
};

function verdict(word: string, stroke: string, colours: typeof GOLDEN): () => Canvas {
  return () =>
    paintCanvas(WIDTH, HEIGHT, (context) => {
      brushStroke(context, stroke);
      writeWords(
        context,
        word,
        { x: WIDTH / 2, y: HEIGHT / 2 },
        { size: word.length > 3 ? 120 : 170, ...colours },
      );
    });
}

/** Paints a broad brush stroke, in which single hairs of the brush are visible. */
function brushStroke(context: Context, colour: string): void {
  const random = seededRandom(7);
  context.strokeStyle = colour;
  context.lineCap = 'round';
  for (let hair = 0; hair < 46; hair++) {
    const across = hair / 45 - 0.5;
    const y = HEIGHT / 2 + across * 136;
    const dry = Math.abs(across) * 90;
    context.globalAlpha = 0.75 + random() * 0.25;
    context.lineWidth = 3 + random() * 5;
    context.beginPath();
    context.moveTo(16 + dry * random() + 24 * Math.abs(across), y + 12);
    context.quadraticCurveTo(WIDTH / 2, y - 16, WIDTH - 14 - dry * random() - 60 * random(), y - 4);
    context.stroke();
  }
  context.globalAlpha = 1;
}
