/*
 * Checks that a role whose saved data names ids without a table row can still enter and play. The
 * first test hides such items and brings them back, and the second replaces lost progress with the
 * last existing task and stage. Both build a stored role with `storedWith` and load it into a game
 * of its own with `enter`.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { newRole } from '#server/game/boot/newRole';
import { type Records, Store, type StoredRole } from '#server/store/Store';
import { ServerBed, TestPlayer } from '../../test/serverBed';
import { loadTables } from './tables';

const GONE = '99999';
const one = { [GONE]: 1 };
const piece = { itemId: GONE, guid: 7, count: 1, itemType: 1 };
/**
 * The id sits in a different spot depending on the record: in the key (`godBook`), in `itemId`
 * (`equipment`) or in the value itself (`gems`).
 */
const ofEachKind: Records = {
  bag: { items: [piece] },
  equipment: { 1: piece },
  fashions: { levels: one, pills: one },
  gems: { 1: { 1: GONE } },
  godBook: one,
  holyBody: one,
  mounts: { stars: one },
  pets: { looks: one },
  runes: { 1: piece },
  spiritPets: { fates: one, stages: one },
  titles: { owned: { [GONE]: { level: 1 } } },
  treasures: { levels: one, pills: one },
};

const storedWith = (records: Records): StoredRole => {
  const looks = { curMountID: 1, spiritPetId: 1 };
  const role = newRole({ id: 1_000_000_000, name: '云起', level: 30, ...looks });
  const stored = { userId: 'yun', serverId: 1, role, petId: 101, coin: 0, diamond: 0, records };
  // The copy separates the records, which share `one` and `piece`. Hiding deletes entries in
  // place, so one record would otherwise empty the others.
  return JSON.parse(JSON.stringify(stored));
};

function enter(stored: StoredRole) {
  const store = new Store();
  store.putFirst(stored);
  const { game } = new ServerBed(features, store);
  return new TestPlayer(game, game.players.get(stored.role.id)!);
}

it('ignores saved items whose table row is missing, and restores them once the row is back', () => {
  const stored = storedWith(ofEachKind);
  const yun = enter(stored);
  expect(yun.told(1201)).toHaveLength(1);
  // Saved fields replace the starting ones whole, so the empty `looks` matches a record whose only
  // look is hidden.
  expect(yun.power).toBe(enter(storedWith({ pets: { looks: {} } })).power);
  expect(yun.ask(1501, {}).code).toEqual({ ok: true });
  expect(yun.ask(2241, {}).titles).toBeUndefined();

  // Turning the id into 1, which has a row, has the same effect as the missing row coming back.
  const known = JSON.stringify(stored).replaceAll(GONE, '1');
  const later = enter(JSON.parse(known));
  expect(later.ask(2241, {}).titles).toMatchObject([{ titleId: 1 }]);
  expect(later.power).toBeGreaterThan(yun.power);
});

it("if the player's saved task or stage no longer exists in the game, continues with the last one that does", () => {
  const far = Number(GONE);
  const yun = enter(
    storedWith({
      task: { id: far, state: 1, count: 3 },
      stages: { next: far, waves: 1 },
      goals: { current: { 1: far } },
    }),
  );
  const { MainTask, Customs } = loadTables();
  // Integer keys are listed in ascending order, so the last one is the highest id.
  const lastOf = (rows: object) => Number(Object.keys(rows).at(-1));
  yun.ask(1403, {});
  // The saved state 1 and count 3 belonged to the lost task and must not carry over.
  expect(yun.told(1402)).toMatchObject([{ taskId: lastOf(MainTask), taskState: 0, count: 0 }]);
  expect(yun.ask(1408, {})).toMatchObject({ customId: lastOf(Customs), finish: 0 });
  expect(yun.ask(2701, {}).taskList).toHaveLength(12);
});
