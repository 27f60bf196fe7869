import { beforeEach, expect, it } from 'vitest';
import { drawPools } from '#content/events/drawPools';
import { features } from '#server/features';
import { drawFrom } from '#server/rules/drawFrom';
import { Store } from '#server/store/Store';
import { refused, ServerBed, TestPlayer } from '../../../../test/serverBed';

const COMPASS = '10007';
const LOT = '10033';
const RARE = 5;

let bed: ServerBed;
let yun: TestPlayer;
let store: Store;

beforeEach(() => {
  store = new Store();
  bed = new ServerBed(features, store);
  yun = bed.join('云起', 30);
  yun.item(COMPASS, 500);
  yun.item(LOT, 500);
});

const draw = (type: number, funcId = 0) => yun.ask(2142, { type, funcId });
function restart(): void {
  const { chance } = bed;
  bed = new ServerBed(features, store);
  bed.chance = chance;
  yun = new TestPlayer(bed.game, bed.game.players.all[0]!);
}
const rarityOf = (id: string) => bed.game.goods.getRow(id)!.rareLevel;

it('draws each prize of a pool according to its weight and with the stated rarity', () => {
  const STEPS = 100_000;
  for (const pool of drawPools) {
    const counts = new Map<unknown, number>();
    for (let step = 0; step < STEPS; step++) {
      const prize = drawFrom(pool, step / STEPS);
      counts.set(prize, (counts.get(prize) ?? 0) + 1);
    }
    for (const prize of pool) {
      const { weight, goods, rarity } = prize;
      expect(Math.abs(counts.get(prize)! - (weight * STEPS) / 100)).toBeLessThanOrEqual(2);
      if (goods) expect([goods[0], rarityOf(goods[0])]).toEqual([goods[0], rarity]);
    }
  }
});

it.each([0, 1])(
  'guarantees a rare prize with each tenth draw in treasure hunt %i, whatever the number of draws at once',
  (funcId) => {
    let [drawn, rare] = [0, 0];
    // This random number always yields the most common prize.
    bed.chance = 0.999;
    for (const type of [1, 10, 1, 1, 10, 1, 10, 1, 1, 1, 1, 1, 1, 1]) {
      restart();
      const { rewards } = draw(type, funcId);
      const rarities = rewards!.map(({ itemId }) => rarityOf(itemId!));
      // Prizes are sorted from the most common to the rarest.
      expect(rarities).toEqual(rarities.toSorted((one, other) => one - other));
      drawn += type;
      rare += rarities.filter((rarity) => rarity >= RARE).length;
      expect(rare).toBe(Math.floor(drawn / 10));
    }
    expect(yun.ask(2141, { funcId }).count).toBe(41);
  },
);

it('tells the client to show used tickets at once, but prizes only after the animation of the draw', () => {
  draw(10);
  const [price, ...won] = yun.told(1061).flatMap(({ dtos }) => dtos!);
  expect(price!.clientType).toBeFalsy();
  const added = yun.told(1060).flatMap(({ itemDtos }) => itemDtos!);
  expect([...won, ...added].every(({ clientType }) => clientType === 1)).toBe(true);
  expect(yun.count(COMPASS)).toBe(490);
});

it('takes no tickets from the player when it refuses a draw', () => {
  for (const type of [0, 3, -1]) expect(draw(type).code).toEqual(refused(1009));
  expect(draw(1, 2).code).toEqual(refused(1009));
  const poor = bed.join('清');
  poor.item(COMPASS, 9);
  expect(poor.ask(2142, { type: 10, funcId: 0 }).code).toEqual(refused(5101));
  expect(poor.count(COMPASS)).toBe(9);
});
