/*
 * Turns a player's progress into a flat list of labels such as `boss` plus a name. `knownThings`
 * checks tables and events against the player's role, stored records and the clock, `looksOf` adds
 * the owned looks, and `named` puts the kind before each name.
 */
import { fashions, treasures, weaponLooks } from '#content/growth/lookNames';
import { mounts } from '#content/growth/mountNames';
import { spirits } from '#content/growth/spiritNames';
import { openings, placeOf } from '#content/openings';
import { fieldOfStage } from '#content/regions';
import type { Game } from '#server/Game';
import type { EventFeature } from '#server/game/events/TimedEvent';
import type { Player } from '#server/rules/Player';
import { divineWeapons } from '#tools/art/scenes/growth/weapons';

/** Returns the features and items that a player has seen, by kind and name. */
export function knownThings(game: Game, player: Player): string[] {
  const { tables, clock } = game;
  const { rebirth, role, stored } = player;
  const { next: stage = 1 } = stored.records!.stages as { next?: number };
  // An opening with a breakthrough depends on `rebirth` alone, the others on the stage. `stage` is
  // the next one to play, so the comparison is strict: with `next` at 6, an opening at stage 5
  // counts, but one at 6 does not.
  const features = openings.filter((opening) =>
    opening.breakthrough ? opening.breakthrough <= rebirth : placeOf(opening) < stage,
  );
  // The two tables keep the required level in different columns, `lv` or `level`. The name comes
  // from the `Monster` row that `map` points to.
  const bosses = [...Object.values(tables.PersonalBOSS), ...Object.values(tables.Multiplayer)]
    .filter((row) => ('lv' in row! ? row.lv : row!.level) <= role.level)
    .map((row) => tables.Monster[row!.map]!);
  const events = game.features
    .filter((feature): feature is EventFeature => 'event' in feature)
    .flatMap(({ event }) => {
      const run = event.findRun(player);
      // An event counts only on the first day of its run.
      return run?.first === clock.day ? [event.plan(run)] : [];
    });
  return [
    ...named('feature', features),
    `field ${fieldOfStage(stage).name}`,
    ...named('boss', bosses),
    ...named('look', looksOf(game, player)),
    ...(role.dto ? ['spouse'] : []),
    ...(rebirth > 0 ? [`breakthrough ${rebirth}`] : []),
    ...named('event', events),
  ];
}

const named = (kind: string, things: readonly { name: string }[]): string[] =>
  things.map(({ name }) => `${kind} ${name}`);

function looksOf({ tables }: Game, { stored }: Player): { name: string }[] {
  const records = stored.records as Record<string, Record<string, object>>;
  // Object keys are strings, so they become numbers before the strict comparison with ids below. A
  // missing record gives an empty list.
  const owned = (record: string, part?: string): number[] => {
    const things = part ? records[record]?.[part] : records[record];
    return Object.keys(things ?? {}).map(Number);
  };
  const worn = [...fashions, ...weaponLooks];
  // Spirits and divine weapons are found by position, so kind 1 is entry 0. Each owned id needs an
  // entry, because `named` would throw on `undefined`.
  return [
    ...owned('fashions', 'levels').map((id) => worn.find((look) => look.id === id)!),
    ...owned('treasures', 'levels').map((id) => treasures.find((look) => look.id === id)!),
    ...owned('mounts', 'stars').map((id) => mounts.find((mount) => mount.id === id)!),
    ...owned('pets', 'looks').map((id) => tables.PetChange[id]!),
    ...owned('spiritPets', 'stages').map((kind) => spirits[kind - 1]!),
    ...owned('weapons', 'levels').map((id) => divineWeapons[id - 1]!),
    ...owned('godBook').map((id) => tables.Godbook[id]!),
  ];
}
