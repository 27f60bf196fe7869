/*
 * Merges gems and sets them into equipment slots, working on a copy of the bag's counts instead of
 * the bag itself. A request gathers the gems into a heap, lets merging or improving change a copy
 * of it, and finally books only the difference between the two. Gems in the gear are different:
 * their record is changed directly during the work. Improving repeats a search for the next useful
 * change until there is none.
 */
import type { GemInfoDTO } from '#framework/net/messages.generated';
import { GEMS_MERGED } from '#tables/balance/gems';
import type { GemCfg } from '#tables/equipment/GemCfg';
import { GemDB } from '#tables/equipment/GemDB';
import { GemVO } from '#tables/equipment/GemVO';
import { GemHint, getGemHint } from '#tables/equipment/getGemHint';
import { indexGroups } from '#tables/grouping';
import { BagType } from '#tables/items/BagType';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { PARTS, wornPiece } from './equipment';
import { Mastery, masteryAt } from './masteries';

const Refusal = { NOTHING_TO_MERGE: 4001, NO_GEAR: 4201 } as const;

const SLOTS = [1, 2, 3, 4] as const;
/** In place of a part: merge what lies in the bag. */
const BAG = 100;

/** The ids of the gems in a part's slots. */
type Setting = Partial<Record<number, string>>;
const settings = roleRecord('gems', () => ({}) as Partial<Record<number, Setting>>);

/** How many there are of each gem, by id. */
type Heap = Map<string, number>;

/** Gems are set into the parts of the gear, always the best ones. */
export const gems = (game: Game): ServerFeature => {
  const { goods, strength, deeds, tables } = game;
  const rules = game.index(GemDB);
  // Grouped by part and then by level, so that the result of a merge is found by looking one level
  // higher.
  const byLevel = indexGroups(
    Object.values(tables.Gem) as GemCfg[],
    ({ equipPart }) => equipPart,
    ({ level }) => level,
  );
  const rowOf = (id: string): GemCfg => tables.Gem[id]!;
  // Returns undefined for a gem of the highest level, which is what ends a chain of merges.
  const nextOf = (id: string): string | undefined => {
    const { equipPart, level } = rowOf(id);
    return byLevel[equipPart]?.[level + 1]?.id;
  };

  const rowsSet = (player: Player, part: number): GemCfg[] =>
    Object.values(settings(player)[part] ?? {}).map((id) => rowOf(id!));
  const levelOf = (player: Player, part: number): number =>
    rowsSet(player, part).reduce((sum, { level }) => sum + level, 0);

  strength.add((player) => PARTS.flatMap((part) => rowsSet(player, part)));
  // Mastery looks at the sum of levels in each part: gems of levels 3 and 2 in one part count as
  // 5.
  strength.add((player) => {
    const levels = PARTS.map((part) => levelOf(player, part));
    return [masteryAt(game, Mastery.GEMS, levels) ?? []].flat();
  });

  const describe = (player: Player, part: number): GemInfoDTO => ({
    part,
    itemDTO: Object.entries(settings(player)[part] ?? {}).map(([index, itemId]) => {
      return { index: Number(index), itemId: itemId!, guid: 0 };
    }),
  });

  // ---- what the bag has

  function gather(player: Player, part?: number): Heap {
    const heap: Heap = new Map();
    for (const { itemId, count } of goods.entries(player, BagType.GEMS)) {
      // Gems of other parts don't fit here, and must not be chosen as the best. Without a part,
      // the whole bag is gathered.
      if (part && rowOf(itemId!).equipPart !== part) continue;
      add(heap, itemId!, count);
    }
    return heap;
  }

  /** The bag gets what the heap has become. */
  function exchange(player: Player, before: Heap, after: Heap): void {
    // Needs the ids of both heaps, because a merge can use up one gem entirely and create another
    // that the bag didn't have. If nine gems of level 1 become one of level 3, the changes are -9
    // and +1. Gems with a change of 0 are neither taken nor given.
    const changes = [...new Set([...before.keys(), ...after.keys()])].map(
      (id) => [id, (after.get(id) ?? 0) - (before.get(id) ?? 0)] as const,
    );
    const gone = changes.filter(([, change]) => change < 0);
    goods.take(
      player,
      gone.map(([id, change]) => [id, -change]),
    );
    const come = changes.filter(([, change]) => change > 0);
    if (come.length > 0) goods.give(player, come, { whenFull: 'keep' });
  }

  /** Merges all of a heap that are below a level, the lowest first. */
  function merge(heap: Heap, below: number): void {
    // The ids are copied into a list first, since the loop adds and removes entries of the heap.
    const ids = [...heap.keys()].sort((one, other) => rowOf(one).level - rowOf(other).level);
    for (const id of ids) {
      // What comes of it may be merged again.
      for (let each: string | undefined = id; each; each = nextOf(each)) {
        const next = nextOf(each);
        const merged = Math.floor((heap.get(each) ?? 0) / GEMS_MERGED);
        // The limit applies to the gems used up, not to the result. With a limit of 3 and three
        // gems to a merge, nine of level 1 become three of level 2 and then one of level 3, where
        // the chain stops.
        if (!next || merged === 0 || rowOf(each).level >= below) break;
        add(heap, each, -GEMS_MERGED * merged);
        add(heap, next, merged);
      }
    }
  }

  // ---- a part's slots

  /** Fills open slots, swaps better gems in and merges, until the heap has nothing more to offer. */
  function improve(player: Player, part: number, heap: Heap): void {
    // This is the player's own record, created on first use, so each assignment to a slot below
    // takes effect at once.
    const slots = (settings(player)[part] ??= {});
    const hero = { vipLevel: player.role.vipLevel, xiuxianTitle: player.rebirth };
    const open = SLOTS.filter((slot) => rules.getSlotOpenStatus(part, slot, hero));
    for (;;) {
      const work = findWork(part, open, slots, heap);
      if (!work) return;
      const { slot, hint } = work;
      const old = slots[slot];
      if (hint === GemHint.MERGE) {
        // Raises lower gems at most to the level of the one in the slot, so that they can serve as
        // its partners.
        merge(heap, rowOf(old!).level);
        // The gem in the slot is one of those merged, so the heap gives one fewer: two if three
        // make a merge. This relies on getGemHint to ask for a merge only when the heap can supply
        // them.
        add(heap, old!, 1 - GEMS_MERGED);
        slots[slot] = nextOf(old!)!;
      } else {
        // Picks the highest zdl, and the earlier gem if two are equal. The heap must not be empty
        // here, because reduce has no initial value.
        const best = toValues(heap).reduce((one, other) => (other.zdl > one.zdl ? other : one));
        add(heap, best.cfg.id, -1);
        // The replaced gem goes back to the heap, where a later round may set it into another slot
        // or merge it.
        if (old) add(heap, old, 1);
        slots[slot] = best.cfg.id;
      }
      deeds.report(player, 'setGem', part);
    }
  }

  /** Empty slots come first, merging last. */
  function findWork(part: number, open: readonly number[], slots: Setting, heap: Heap) {
    const inBag = toValues(heap);
    const highest = rules.getTj(part)!.maxLv;
    const works = open.map((slot) => {
      const set = slots[slot] ? new GemVO(rowOf(slots[slot])) : undefined;
      return { slot, hint: getGemHint(set, inBag, highest) };
    });
    // Slots with equal hints keep their order, so the lower slot comes first. If no slot has a
    // hint, the result is undefined and ends the loop in improve.
    return works
      .filter(({ hint }) => hint !== GemHint.NONE)
      .sort((one, other) => one.hint - other.hint)[0];
  }

  function toValues(heap: Heap): GemVO[] {
    return [...heap].map(([id, count]) => Object.assign(new GemVO(rowOf(id)), { count }));
  }

  return {
    answers: {
      2461: (player) => ({ list: PARTS.map((part) => describe(player, part)) }),

      2462: (player, { part }) => {
        const isBag = part === BAG;
        if (!isBag && !wornPiece(game, player, part)) refuse(Refusal.NO_GEAR);
        const before = gather(player, isBag ? undefined : part);
        // The copy leaves the first counts untouched, as exchange needs both states.
        const after = new Map(before);
        if (isBag) {
          merge(after, Number.POSITIVE_INFINITY);
          // It is enough to check the gems that were there before, because a merge always lowers
          // the count of the lowest gem it uses. An empty bag passes this check too, and is
          // refused.
          if ([...before].every(([id, count]) => after.get(id) === count)) {
            refuse(Refusal.NOTHING_TO_MERGE);
          }
        } else improve(player, part, after);
        exchange(player, before, after);
        // Merging the bag leaves the gear as it is, so only the other path refreshes the hero's
        // strength.
        if (isBag) return ok;
        player.after(() => strength.refresh(player));
        return { ...ok, item: describe(player, part) };
      },
    },

    raises: {
      gem(player, level) {
        for (const part of PARTS) {
          // If the part has no gem of this level, its slots are emptied.
          const id = byLevel[part]?.[level]?.id;
          settings(player)[part] = id ? Object.fromEntries(SLOTS.map((slot) => [slot, id])) : {};
        }
        player.push(2461, { list: PARTS.map((part) => describe(player, part)) });
      },
    },
  };
};

function add(heap: Heap, id: string, change: number): void {
  const count = (heap.get(id) ?? 0) + change;
  // Gems that are used up disappear from the heap, so that toValues offers only what is left.
  if (count > 0) heap.set(id, count);
  else heap.delete(id);
}
