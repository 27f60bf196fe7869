// Package "webkfo": rewards of a website that distributes the game
import identity from '@iconify-icons/game-icons/id-card';
import chest from '@iconify-icons/game-icons/locked-chest';
import phone from '@iconify-icons/game-icons/smartphone';
import { button, component, type Icon, icon } from '#engine/ui/layout';
import { body, bright, CloseButton, c, GoldButton, JadeButton, PopupBg, title } from '#layouts/lib';

const FavoriteButton = button({ w: 80, h: 100 })({
  sign: icon(chest, { center: 'x', y: 0, w: 72, h: 72, color: c.gold, edge: c.night }),
  title: bright('微端礼包', { center: 'x', y: 74 }),
});

export const FavoriteNode = component({ w: 80, h: 100 })({
  m_favoriteIconBtn: FavoriteButton(),
});

export const WebKFOIcons = component({ w: 640, h: 1136 })({
  m_favoriteNode: FavoriteNode({ x: 16, y: 320 }),
});

/**
 * Returns the elements that both popups contain: the one for installing the client, and the one for verifying one's
 * identity.
 */
const panel = (caption: string, picture: Icon, words: string) => ({
  ground: PopupBg({ cover: true }),
  head: title(caption, { center: 'x', y: 12 }),
  m_closeBtn: CloseButton({ right: 14, y: 7 }),
  sign: icon(picture, { center: 'x', y: 104, w: 150, h: 150, color: c.gold, edge: c.bronze }),
  words: body(words, { x: 50, y: 276, w: 460, wrap: true, textAlign: 'center' }),
});

export const FavoriteMicroPanel = component({ w: 560, h: 460 })({
  ...panel('微端礼包', phone, '下载并登录微端，即可领取丰厚奖励！'),
  m_downBtn: JadeButton('下载微端', { center: 'x', bottom: 46 }),
  m_rewardBtn: GoldButton('领取奖励', { center: 'x', bottom: 46 }),
});

export const AuthenticatePanel = component({ w: 560, h: 460 })({
  ...panel('实名认证', identity, '完成实名认证，即可领取认证奖励。'),
  m_rewardBtn: GoldButton('领取奖励', { center: 'x', bottom: 46 }),
});
