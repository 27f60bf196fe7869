import type { Canvas } from '@napi-rs/canvas';
import { festival } from '#tables/balance/festival';
import { paintCanvas } from '../../common/canvas';
import { BRUSH } from '../../common/fonts';
import { disc } from '../../common/shapes';

const { tries, seconds, least, most, places, cardPrice } = festival;

/** Lines of the festival's help texts. The keys are the names of the pictures that contain them. */
export const festivalHelp = {
  help_rule: [
    '每天一只年兽来袭，全服一同讨伐',
    `每天可挑战${tries}次，每次${seconds}秒`,
    `伤害越高，灯笼越多：每次${least}至${most}个`,
    `击倒年兽者必得${most}个，年兽随后再现`,
    '灯笼可兑换礼包，下次庆典仍可用',
  ],
  help_rank: [
    '每日榜：比当日伤害，零点发奖',
    '累计榜：比庆典总伤害，结束发奖',
    `两榜前${places.at(-1)}名都有奖励`,
    '奖励会以邮件送达',
  ],
  help_zmk: [
    '激活后，每个目标可领取两次',
    '已经领过的，也能再领一次',
    '忘记领取的，结束后通过邮件送达',
    `仅限本次庆典，售价${cardPrice}元`,
  ],
} as const;

/** Size of the picture in pixels, twice as large as on the screen. */
const [WIDTH, HEIGHT] = [1080, 840];

export function paintHelp(lines: readonly string[]): Canvas {
  const step = HEIGHT / lines.length;
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.font = `62px "${BRUSH}"`;
    context.textBaseline = 'middle';
    lines.forEach((text, index) => {
      const y = (index + 0.5) * step;
      disc(context, { x: 30, y }, 14, '#c8432d');
      context.fillStyle = '#4a2418';
      context.fillText(text, 66, y);
    });
  });
}
