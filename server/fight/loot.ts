import type { Point } from '#engine/geometry';
import type { GoodsDTO } from '#framework/net/messages.generated';
import { money } from '#server/rules/Goods';
import { gearLeftBy } from '#tables/balance/gear';
import { materialsLeftBy } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import type { Monster } from './Monster';
import type { Handlers } from './messages';

/** Chance of each item in a monster's list of drops. Money is always dropped. */
const GOODS_CHANCE = 0.2;
/** Time after which drops disappear. */
const DROP_LIFETIME_MS = 60_000;

export const looting: Handlers = {
  /** Picks up drops, which may lie on the map that the hero has just left. */
  1206: (field, hero, { guids = [] }) => {
    const found = [...new Set(guids)].flatMap((guid) => hero.drops.get(guid) ?? []);
    for (const { guid } of found) hero.drops.delete(guid);
    field.tell(hero, 1206, { code: { ok: true }, guids: found.map(({ guid }) => guid) });
    const goods = found.map(({ templateId, count }): ItemCount => [templateId, count]);
    if (goods.length > 0) field.realm.listener.found?.(hero, goods);
  },
};

/** Creates the drops of a dead monster around it, for one hero. */
export function dropLoot(field: Battlefield, hero: Hero, monster: Monster): void {
  field.realm.listener.killed?.(field, hero, monster);
  const { realm } = field;
  const goods = lootOf(monster.row, realm.random);
  const cells = findCells(field, monster.place.cellAt(field.now));
  const goodsDTOs = goods.map(([templateId, count], index): GoodsDTO => {
    const cell = cells[index % cells.length]!;
    return { guid: realm.nextId(), templateId, count, ownerId: hero.id, ...cell };
  });
  if (goodsDTOs.length === 0) return;
  for (const drop of goodsDTOs) hero.drops.set(drop.guid, drop);
  field.tell(hero, 1104, { goodsDTOs });
  field.after(DROP_LIFETIME_MS, () => removeDrops(field, hero, goodsDTOs));
}

/** Returns the items that a monster drops, chosen at random from its table row. */
export function lootOf({ drop, level, type }: MonsterCfg, random: () => number): ItemCount[] {
  const goods = drop.filter(([id]) => money.includes(id) || random() < GOODS_CHANCE);
  const gear = gearLeftBy({ level, isBoss: type === MonsterType.BOSS }, random);
  if (gear) goods.push([gear, 1]);
  for (const id of materialsLeftBy(level, random)) goods.push([id, 1]);
  return goods;
}

function removeDrops(field: Battlefield, hero: Hero, drops: readonly GoodsDTO[]): void {
  const guids = drops.map(({ guid }) => guid).filter((guid) => hero.drops.delete(guid));
  if (guids.length > 0) field.tell(hero, 1134, { goodsIds: guids });
}

/** Returns the walkable cells around a place, in random order. */
function findCells({ map, realm }: Battlefield, { x, y }: Readonly<Point>): Point[] {
  const cells = [-1, 0, 1].flatMap((row) =>
    [-1, 0, 1].map((column) => ({ x: x + column, y: y + row })),
  );
  const free = cells.filter((cell) => map.getWalk(cell.x, cell.y) > 0);
  const first = Math.floor(realm.random() * free.length);
  return free.length > 0 ? [...free.slice(first), ...free.slice(0, first)] : [{ x, y }];
}
