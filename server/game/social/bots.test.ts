import { expect, it } from 'vitest';
import { features } from '#server/features';
import { DAY, MINUTE } from '#server/rules/Clock';
import { ServerBed } from '../../../test/serverBed';
import { bots } from './bots';

it('creates forty bots, some of whom fight on the fields, where all players see the same ones', () => {
  const bed = new ServerBed([...features, bots]);
  const [yun, ann] = [bed.join('云起', 12), bed.join('安')];
  const people = bed.game.players.all.filter(({ isBot }) => isBot);
  expect(new Set(people.map(({ role }) => role.name)).size).toBe(40);

  const list = yun.ask(1951, { type: 2 });
  expect(list.ranks).toEqual(ann.ask(1951, { type: 2 }).ranks);
  expect(list.ranks![0]!.level).toBeGreaterThan(12);
  expect(list.selfRank!.rank).toBeGreaterThan(1);
  expect(list.selfRank!.rank).toBeLessThan(41);

  const awake = people.filter((each) => bed.game.maps.isOnField(each));
  expect(awake.length).toBeGreaterThan(5);
});

it('shows the movements and attacks of bots to a player on their field', () => {
  const bed = new ServerBed([...features, bots]);
  const ann = bed.join('安', 12);
  const { maps, players } = bed.game;
  const neighbour = players.all.find((each) => each.isBot && maps.isOnField(each))!;
  const { id } = maps.heroOf(neighbour)!;
  maps.toField(ann.player, maps.mapOf(neighbour));
  expect(ann.told(1101).flatMap(({ playerDTOs }) => playerDTOs!.map((each) => each.id))).toContain(
    id,
  );
  ann.received.length = 0;
  bed.pass(MINUTE);
  expect(ann.told(1202).some((move) => move.id === id)).toBe(true);
  const blows = ann.told(1302).filter(({ attackerId }) => attackerId === id);
  expect(blows.length).toBeGreaterThan(5);
});

it('raises the levels of bots at different speeds, even while no player is connected', () => {
  const bed = new ServerBed([...features, bots]);
  const people = bed.game.players.all.filter(({ isBot }) => isBot);
  const levels = people.map(({ role }) => role.level);
  bed.time += 7 * DAY;
  bed.pass(2 * MINUTE, MINUTE);
  const later = people.map(({ role }) => role.level);
  expect(later.filter((level, index) => level > levels[index]!).length).toBeGreaterThan(15);
  expect(later.some((level) => level < 12)).toBe(true);
});

it('gives advanced bots a mount, which they switch from time to time', () => {
  const bed = new ServerBed([...features, bots]);
  const ann = bed.join('安', 12);
  const { maps, players } = bed.game;
  const rider = players.all.find((each) => maps.heroOf(each) && each.role.curMountID > 0)!;
  maps.toField(ann.player, maps.mapOf(rider));
  ann.received.length = 0;
  bed.pass(MINUTE);
  expect(ann.told(2426)).toEqual([]);
  bed.chance = 0;
  bed.pass(MINUTE);
  expect(ann.told(2426)).toContainEqual({ id: rider.id, curRate: rider.role.curMountID });
});

it('lets bots on the same field look different', () => {
  const bed = new ServerBed([...features, bots]);
  const { maps, players } = bed.game;
  const looks = players.all
    .filter((player) => player.isBot && maps.mapOf(player) === 1001)
    .map(({ role }) => [role.gender, role.clothesIllusion, role.armsIllusion].join());
  expect(looks.length).toBeGreaterThan(2);
  expect(new Set(looks).size).toBeGreaterThanOrEqual(looks.length - 1);
});

it('keeps the speeds of all bots after a restart', () => {
  const bed = new ServerBed([...features, bots]);
  const levelsOf = ({ game }: ServerBed) =>
    game.players.bots
      .map(({ id, role }) => [id, role.level])
      .sort(([one], [other]) => one! - other!);
  const before = levelsOf(bed);
  expect(levelsOf(new ServerBed([...features, bots], bed.game.store))).toEqual(before);
});
