/*
 * Sends requests that must be refused and compares the whole store before and after, so that a
 * refusal with a side effect fails too. Each row of the table names a request, its expected code
 * and, where needed, an admin command that prepares the state. All rows share one setup with two
 * players, in which the second sends the request. A separate test covers revival of a hero who is
 * alive.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { Store } from '#server/store/Store';
import { ServerBed, type TestPlayer } from '../../test/serverBed';

/**
 * Used both for gathering the party and for trying to start it, so the start is refused because of
 * the leader and not for a different dungeon.
 */
const team = { mapType: 13, fubenId: 1 };

/**
 * The last element is a command typed before the request. Rows without it fall back to '@ help'.
 */
type Refused = [
  name: string,
  /** Error code, or undefined if the request has only a reply for success. */
  code: number | undefined,
  ask: (player: TestPlayer) => unknown,
  line?: string,
];

/**
 * Sends the same six gods whatever the place. The setup sends them to place 0, so the row that
 * tries place 1 finds them busy.
 */
function sendGods(player: TestPlayer, place: number) {
  const task = player.ask(1560, {}).dto![place]!;
  return player.ask(1561, { id: task.id, godBookIds: [1, 2, 3, 4, 5, 6] });
}

/**
 * Builds one row per count, so zero, a negative number and a huge number must all meet the same
 * code.
 */
const refusedPills = (count: number): Refused => [
  `${count} pills for an outfit`,
  1009,
  (player) => player.ask(1875, { type: 2, fashionId: 1, count }),
];

/** Requests that are never allowed. The second player leads a party, and both players are rich. */
const refused: Refused[] = [
  ['a floor of the tower that is not next', 1012, (player) => player.ask(1832, { curId: 5 })],
  [
    'a floor of the tower of seven treasures that is not next',
    1012,
    (player) => player.ask(1837, { fubenId: 5 }),
  ],
  [
    'a floor of a materials dungeon that is not next',
    6051,
    (player) => player.ask(1552, { id: 110 }),
  ],
  ['a boss that is dead', 2613, (player) => player.ask(1912, { id: 1 }), '@ boss 1'],
  [
    'a third answer to a question with two',
    3604,
    (player) => player.ask(1802, { answerIndex: 3 }),
    '@ adventure 1',
  ],
  ['the start of a party that another player leads', 2825, (player) => player.ask(2102, team)],
  ['an errand for gods who are already on one', 6103, (player) => sendGods(player, 1)],
  ['the loot of the palace outside of the palace', 2603, (player) => player.ask(1574, {})],
  [
    'the result of the monster formation outside of a fight',
    undefined,
    (player) => player.ask(2494, {}),
  ],
  ['an unknown outfit', 3101, (player) => player.ask(1871, { type: 2, fashionId: 99 })],
  ...[0, -1, 10_000].map((count) => refusedPills(count)),
  [
    'the bonus for an incomplete set of treasures',
    1012,
    (player) => player.ask(2957, { group: 1 }),
    '@ raise formations 3',
  ],
  [
    'a private message to a stranger',
    2810,
    (player) => player.ask(1351, { type: 5, msg: '你好', targetId: 1 }),
  ],
  [
    'the use of an item "constructor"',
    1004,
    (player) => player.ask(1080, { itemId: 'constructor', count: 1 }),
  ],
  [
    'protection by an item "constructor"',
    1004,
    (player) => player.ask(2063, { itemid: 'constructor' }),
  ],
  ['friendship with oneself', 2802, (player) => player.ask(2003, { targetName: '云起' })],
  [
    'an upgrade of a god at the highest level',
    3803,
    (player) => player.ask(2633, { godId: 1 }),
    '@ raise gods 99',
  ],
  [
    'the trial for a breakthrough with an unmet condition',
    2703,
    (player) => player.ask(2709, {}),
    '@ break 4',
  ],
];

it.each(refused)(
  'refuses a request that is never allowed, and changes nothing: %s',
  (_, code, ask, line = '@ help') => {
    const store = new Store();
    const bed = new ServerBed([...features, bots], store);
    const [leader, yun] = [bed.join('安然', 90), bed.join('云起', 90)];
    for (const text of ['@ camp 1', '@ rich', '@ gods', line]) yun.type(text);
    // The leader asks first and the other player second, which leaves the second player a mere
    // member when it tries to start the party.
    leader.ask(1971, team);
    yun.ask(1971, team);
    leader.type('@ party');
    sendGods(yun, 0);
    // Requests that each client sends at its start.
    for (const question of [1831, 1836, 1551, 1911] as const) yun.ask(question, {});
    // Taken after the whole setup, including the opening requests, so that records created by
    // those do not count as changes.
    const before = JSON.stringify(store);
    const reply = ask(yun) as { code: object } | undefined;
    // With an undefined code, the expectation is undefined as well: there must be no reply, or one
    // without a code.
    expect(reply?.code).toEqual(code && { ok: false, code });
    // Compares the serialized text, so a change to either player's stored data shows up, not just
    // to the one who asked.
    expect(JSON.stringify(store)).toBe(before);
  },
);

// Each row holds the request that enters the fight, the one that revives, and the parameters for
// entering.
it.each([
  ['a boss', 1912, 1918, { id: 1 }],
  ['a world boss', 2021, 2024, { fubenID: 1 }],
] as const)('does not revive a living hero at %s', (_, enter, revive, id) => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 90);
  for (const line of ['@ camp 1', '@ rich', '@ bosshour']) yun.type(line);
  yun.login();
  bed.pass(12_000);
  // Entering must succeed, or the refusal below could merely mean that the hero is not in the
  // fight. The cast is needed because the two requests take different parameters.
  expect(yun.ask(enter, id as never)).toMatchObject({ code: { ok: true } });
  // Read after entering, so that only the attempt to revive can alter the amount.
  const diamonds = yun.player.stored.diamond;
  expect(yun.ask(revive, { yb: true })).toMatchObject({ code: { ok: false } });
  // A refused revival must not cost anything.
  expect(yun.player.stored.diamond).toBe(diamonds);
});
