import { ScreenId } from '#framework/core/ScreenId';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { NoticeId } from '#tables/texts/NoticeId';
import type { MapId } from '#tools/art/maps/places';
import { addMap } from '../maps';
import type { World } from '../World';

const MAP = 3802;
const GROUND: MapId = '1460';
const TAB = 1;
const MINUTES = 60;

const windows = [
  { start: '12:00', end: '14:00', minutes: 2 * MINUTES },
  { start: '19:00', end: '20:00', minutes: MINUTES },
] as const;

/** Daily chests with the points that they require, and their coins and boxes */
const chests = [
  [5, 10_000, Chest.SILVER, 1],
  [10, 20_000, Chest.SILVER, 2],
  [15, 30_000, Chest.GOLD, 1],
  [22, 50_000, Chest.GOLD, 2],
] as const;

/**
 * Tiers of duellists with the points that they require. Players who duel every day reach the last one in about two
 * months.
 */
const duelTiers = [
  ['青铜', 0],
  ['白银', 20],
  ['黄金', 60],
  ['白玉', 120],
  ['碧玉', 200],
  ['紫晶', 320],
  ['赤炎', 480],
  ['星辰', 700],
  ['天人', 1000],
  ['至尊', 1400],
] as const;

const places = 10;
/** Coins of the weekly reward for the first tier. Rewards for higher tiers and for the ranking are multiples of it. */
const WEEKLY_COINS = 100_000;

const prize = (coins: number, boxes: number): ItemCount[] => [
  [Currency.COIN, coins],
  [Chest.GOLD, boxes],
];

export function addDuels(world: World): void {
  addMap(world, { id: MAP, resPath: GROUND, mapType: MapType.DUEL });
  world.add('SanQian', {
    id: 1,
    map: MAP,
    win: 3,
    fail: 1,
    time: windows.map(({ start, end }) => `${start}-${end}`).join('|'),
    mateNumber: 10,
    doubleConsume: 20,
  });
  chests.forEach(([integral, coins, box, count], index) => {
    const reward: ItemCount[] = [
      [Currency.COIN, coins],
      [box, count],
    ];
    world.add('Integral', { id: index + 1, integral, reward });
  });
  duelTiers.forEach(([paragraph, needscore], index) => {
    const id = index + 1;
    const urls = { url1: `sqbig_${id}`, url2: `sqsmall_${id}` };
    world.add('Paragraph', {
      id,
      paragraph,
      needscore,
      reward: prize(WEEKLY_COINS * id, 2 * id),
      ...urls,
    });
  });
  for (let id = 1; id <= places; id++) {
    world.add('Ranking', { id, reward: prize(WEEKLY_COINS * (places + 5 - id), places + 1 - id) });
  }
  const link = `${ScreenId.ARENA}:setTab:${TAB}`;
  world.add('Notice', {
    id: NoticeId.DUELS,
    chatType: 1,
    noticeContent: '跨服对决已开启，诸位修士可前往一战！',
    chatUrl: link,
  });
}
