import type { GemInfoDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { GemCfg } from '#tables/equipment/GemCfg';
import { GemDB } from '#tables/equipment/GemDB';
import { GemVO } from '#tables/equipment/GemVO';
import { GemHint, getGemHint } from '#tables/equipment/getGemHint';
import { MasteryType } from '#tables/equipment/MasteryType';
import { masteryAt } from '../master/masteries';
import { PARTS, wornPiece } from './equipment';
import { GemHeap, gemAt } from './GemHeap';

const Refusal = { NOTHING_TO_MERGE: 4001, NO_GEAR: 4201 } as const;

const SLOTS = [1, 2, 3, 4] as const;
/** Number that stands in place of an equipment slot in requests to merge the gems in the bag. */
const BAG = 100;

/** Ids of the gems that are set in one equipment slot, by gem slot. */
type Setting = Partial<Record<number, string>>;
const settings = roleRecord(
  'gems',
  () => ({}) as Partial<Record<number, Setting>>,
  (parts, player) => {
    for (const part in parts) {
      hideUnknownIds(player, `gems.${part}`, parts[part]!, 'Gem');
    }
  },
);

const rowsSet = ({ tables }: Game, player: Player, part: number): GemCfg[] =>
  Object.values(settings(player)[part] ?? {}).map((id) => tables.Gem[id!]!);
const levelOf = (game: Game, player: Player, part: number): number =>
  rowsSet(game, player, part).reduce((sum, { level }) => sum + level, 0);
/** Returns the sum of the levels of all gems that the hero has set. */
export const gemLevels = (game: Game, player: Player): number =>
  PARTS.reduce((sum, part) => sum + levelOf(game, player, part), 0);

/** Gems that are set in the hero's equipment slots. The best ones are chosen automatically. */
export const gems = (game: Game): ServerFeature => {
  const { strength, actionCounter, tables } = game;
  const rules = game.index(GemDB);

  strength.add((player) => PARTS.flatMap((part) => rowsSet(game, player, part)));
  strength.add((player) => {
    const levels = PARTS.map((part) => levelOf(game, player, part));
    return [masteryAt(game, MasteryType.GEMS, levels) ?? []].flat();
  });

  const describe = (player: Player, part: number): GemInfoDTO => ({
    part,
    itemDTO: Object.entries(settings(player)[part] ?? {}).map(([index, itemId]) => {
      return { index: Number(index), itemId: itemId!, guid: 0 };
    }),
  });
  const listOf = (player: Player) => ({ list: PARTS.map((part) => describe(player, part)) });

  function mergeBag(player: Player): void {
    const heap = new GemHeap(game, player);
    heap.merge();
    if (!heap.isChanged) refuse(Refusal.NOTHING_TO_MERGE);
    heap.putBack();
  }

  /**
   * Fills the gem slots of an equipment slot, replaces worse gems and merges, until the bag contains nothing better.
   */
  function improve(player: Player, part: number): void {
    const heap = new GemHeap(game, player, part);
    const slots = (settings(player)[part] ??= {});
    const hero = { vipLevel: player.role.vipLevel, xiuxianTitle: player.rebirth };
    const open = SLOTS.filter((slot) => rules.getSlotOpenStatus(part, slot, hero));
    for (;;) {
      const work = findWork(part, open, slots, heap);
      if (!work) break;
      const old = slots[work.slot];
      if (work.hint === GemHint.MERGE) slots[work.slot] = heap.mergeWith(old!);
      else {
        slots[work.slot] = heap.takeBest();
        if (old) heap.add(old, 1);
      }
      actionCounter.report(player, 'setGem', part);
    }
    heap.putBack();
    player.after(() => strength.refresh(player));
  }

  /** Returns the next improvement of the gems in an equipment slot: empty gem slots first, merging last. */
  function findWork(part: number, open: readonly number[], slots: Setting, heap: GemHeap) {
    const inBag = heap.gems;
    const highest = rules.getTj(part)!.maxLv;
    const works = open.map((slot) => {
      const set = slots[slot] ? new GemVO(tables.Gem[slots[slot]]!) : undefined;
      return { slot, hint: getGemHint(set, inBag, highest) };
    });
    return works
      .filter(({ hint }) => hint !== GemHint.NONE)
      .sort((one, other) => one.hint - other.hint)[0];
  }

  return {
    answers: {
      2461: listOf,

      2462: (player, { part }) => {
        if (part === BAG) {
          mergeBag(player);
          return ok;
        }
        if (!wornPiece(game, player, part)) refuse(Refusal.NO_GEAR);
        improve(player, part);
        return { ...ok, item: describe(player, part) };
      },
    },

    raises: {
      gem(player, level) {
        for (const part of PARTS) {
          const id = gemAt(game, part, Math.min(level, rules.getTj(part)!.maxLv))?.id;
          settings(player)[part] = id ? Object.fromEntries(SLOTS.map((slot) => [slot, id])) : {};
        }
        player.push(2461, listOf(player));
      },
    },
  };
};
