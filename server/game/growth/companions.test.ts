/*
 * Sends invalid requests about mounts, pets, spirit pets and runes, and checks that each is
 * refused with its code and costs nothing. Each row holds a name, a command that prepares the
 * hero, the request number, the request and the refusal. The test hands out materials, prepares
 * the hero, builds the request and then takes the snapshot that it compares afterwards.
 */
import { expect, it } from 'vitest';
import type { Requests } from '#framework/net/messages.generated';
import { growthLines } from '#tables/balance/growth';
import { BagType } from '#tables/items/BagType';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import type { TestPlayer } from '../../../test/serverBed';

const RUNE = '40201';
const TOO_MANY = 6;

useOwnServer();

/** Returns all items and currencies that the player could pay with, and the state of all companions. */
const belongings = () => {
  const { stored, role } = yun.player;
  // Has to be a copy: live objects would show a change on both sides of the comparison.
  return structuredClone({ bag: bed.game.goods.entries(yun.player), stored, role });
};
const runesOf = ({ player }: TestPlayer) =>
  bed.game.goods.entries(player, BagType.RUNES).map(({ guid }) => guid!);

/** Puts runes into the bag, and one of them on the hero. */
function wearRune(player: TestPlayer): number {
  player.item(RUNE, 3);
  const [guid] = runesOf(player);
  player.ask(2051, { guid: guid! });
  return guid!;
}

const [MOUNTS, SPIRIT] = ['@ raise mountstars 1', '@ raise spirit 2'];

it.each<[string, string, keyof Requests, object | (() => object), number]>([
  ['feeding without a mount', '', 2422, { isAuto: false }, 3901],
  ['an unknown pet', '@ stage 3', 1773, { petId: 999 }, 9050],
  ['an unknown mount', MOUNTS, 2427, { mountId: 999 }, 1005],
  ['an unknown spirit pet', SPIRIT, 2643, { id: 99 }, 1005],
  ['more pills than a mount may eat', MOUNTS, 2424, { count: TOO_MANY }, 1005],
  ['a negative number of pills', MOUNTS, 2424, { count: -1 }, 1005],
  ['more pills than a spirit pet may eat', SPIRIT, 2645, { id: 1, count: TOO_MANY }, 1005],
  ['the bonus for an incomplete group of spirit pets', SPIRIT, 2648, { group: 1 }, 7501],
  [
    'a rune that consumes a worn one',
    '',
    2054,
    () => devour([wearRune(yun)], runesOf(yun)[0]),
    3301,
  ],
  [
    "a rune that consumes another player's",
    '',
    2054,
    () => devour(runesOfAnn(), wearRune(yun)),
    3301,
  ],
  ['a rune that consumes itself', '', 2054, () => devour([wearRune(yun)]), 3301],
])(
  'refuses invalid requests for companions (%s), and takes nothing',
  (_, line, cmd, request, code) => {
    const { pet, mount, dragonSoul, spiritPill } = growthLines;
    // With materials in the bag, a refusal can't come from a lack of them, and a wrong payment
    // would show.
    for (const { material } of [pet, mount, dragonSoul, spiritPill]) {
      yun.item(material, 50);
    }
    if (line) yun.type(line);
    // Rune requests are functions because the ids exist only once the runes do. They run before
    // the snapshot, which then includes the new runes.
    const asked = typeof request === 'function' ? request() : request;
    const before = belongings();
    expect(yun.ask(cmd, asked as never)).toMatchObject({ code: { ok: false, code } });
    expect(belongings()).toEqual(before);
  },
);

/**
 * `guid` is the rune that consumes those in `guidArr`. Without a second argument, the first rune
 * consumes itself.
 */
const devour = (guidArr: number[], guid = guidArr[0]) => ({ guid, guidArr });

function runesOfAnn(): number[] {
  const ann = bed.join('小安');
  wearRune(ann);
  return runesOf(ann);
}
