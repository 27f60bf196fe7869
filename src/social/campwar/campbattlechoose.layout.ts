// Package "campbattlechoose": choice of the hero's next action in the war, at the edge of the screen.

import swords from '@iconify-icons/game-icons/crossed-swords';
import ore from '@iconify-icons/game-icons/crystal-cluster';
import { button, component, icon, type Paint, pages, row, shape } from '#engine/ui/layout';
import { bright, c, g, title } from '#layouts/lib';

const choice = (word: string, sign: typeof ore, fill: Paint) => {
  const state = pages('up', 'down');
  return button({ w: 236, h: 96 })({
    state,
    face: shape({ x: 0, y: state.pick(0, { down: 4 }), right: 0, bottom: 0, fill, line: g.rim, lineWidth: 3, radius: 20, shadow: 10 }),
    gloss: shape({ x: 12, right: 12, y: 7, h: 28, fill: c.white, radius: 12, alpha: 0.2 }),
    words: row({ center: true, gap: 12 })({
      sign: icon(sign, { w: 52, h: 52, color: c.pale, edge: c.night }),
      word: title(word, { size: 38 }),
    }),
  });
};
const Gather = choice('采集', ore, g.jade);
const Attack = choice('攻击', swords, g.red);

export const CampBattleChoose = component({ w: 640, h: 1136 })({
  m_txtTime: bright('', { center: 'x', bottom: 450, size: 22, color: c.pale }),
  choices: row({ center: 'x', bottom: 342, gap: 28 })({ m_btnCollect: Gather(), m_btnAttack: Attack() }),
});
