// Package "infubenreward": button beside the fight that opens the list of rewards for this fight. Code chooses the
// button's picture.
import laurels from '@iconify-icons/game-icons/laurel-crown';
import chest from '@iconify-icons/game-icons/open-treasure-chest';
import banner from '@iconify-icons/game-icons/rally-the-troops';
import { button, component, type Icon, icon, loader, shape } from '#engine/ui/layout';
import { disc, Glass } from '#layouts/kit';
import { bright, c } from '#layouts/lib';

const sign = (picture: Icon) => component({ w: 48, h: 48 })({ sign: icon(picture, { cover: true, color: c.pale, edge: c.night }) });
/**
 * Pictures for the button: a chest for rewards that grow with each wave, laurels for those of the best fighter, and a
 * banner for those of the leading camp.
 */
export const leiji = sign(chest);
export const mvp = sign(laurels);
export const zhenying = sign(banner);
export const ground = component({ w: 134, h: 34 })({ pane: Glass({ cover: true }) });

const Reward = button({ w: 72, h: 72 })({
  plate: shape({ center: true, w: 66, h: 66, ...disc }),
  icon: loader({ center: true, w: 46, h: 46 }),
});
export const InFubenReward = component({ w: 640, h: 1136 })({
  m_btnReward: Reward({ right: 16, y: 250 }),
  m_rewardBg: loader({ right: 92, y: 269, w: 134, h: 34, url: 'ui://infubenreward/ground' }),
  m_txtStage: bright('', { right: 121, y: 272 }),
});
