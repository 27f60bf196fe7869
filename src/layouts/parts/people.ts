// Rows of players, for the pages with friends and blocked players.
import { loader, row, shape } from '#engine/ui/layout';
import { disc, rowDepth } from '../kit';
import { body, bright, c, g, heading, small } from '../lib';

/** Name, combat power and last login of a player. These parts end at x 400. */
export const personParts = {
  ...rowDepth,
  plate: shape({ x: 14, y: 14, w: 84, h: 84, ...disc }),
  m_head: loader({ x: 18, y: 18, w: 76, h: 76 }),
  names: row({ x: 114, y: 14, gap: 10 })({
    m_txtName: heading('', { size: 24 }),
    m_txtLevel: small('', { size: 20 }),
    m_txtVip: bright('', { color: c.pale, edge: c.umber }),
  }),
  m_txtZdl: body('', { x: 114, y: 48, size: 20 }),
  m_txtTime: small('', { x: 114, y: 76, size: 20 }),
};
/** Background of a row with a player */
export const personGround = shape({ cover: true, fill: g.card, line: c.rim, lineWidth: 2, radius: 14, shadow: 5 });
