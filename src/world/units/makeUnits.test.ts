/*
 * Checks which side a new player's shadow is given, depending on the map type and the hero's camp.
 * Each case needs a hero in Core before the unit is created, since the unit is judged against the
 * hero's camp.
 */
import { expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import type { ArenaPlayerDTO, PlayerDTO } from '#framework/net/messages.generated';
import { MapType } from '#tables/map/MapType';
import { createHero } from '../../../test/field';
import { MapManager } from '../map/MapManager';
import { Domain } from './Domain';
import { createFighter, createPlayer } from './makeUnits';
import { UnitShadow } from './UnitShadow';

/**
 * createFighter passes on no camp, so the '1' in the record doesn't reach the unit, whose camp
 * stays ''. In the arena case that equals the hero's camp.
 */
const createOpponent = (player: PlayerDTO) =>
  createFighter(player as unknown as ArenaPlayerDTO, Domain.ARENA_PLAYER);

it.each([
  ["a duel opponent from the hero's own camp", 'foe', MapType.DUEL, createPlayer, '1'],
  ['an arena opponent of a hero without a camp', 'foe', MapType.ARENA, createOpponent, ''],
  ['an enemy in the war of the camps', 'foe', MapType.CAMP_BATTLE, createPlayer, '2'],
  ['an ally in the war of the camps', 'none', MapType.CAMP_BATTLE, createPlayer, '1'],
  ['a player of another camp on a field', 'none', MapType.FIELD, createPlayer, '2'],
])('marks the shadow of %s as "%s"', (_, side, mapType, create, heroCamp) => {
  createHero();
  Core.hero!.camp = heroCamp;
  MapManager.mapType = mapType;
  const setSide = vi.spyOn(UnitShadow.prototype, 'side', 'set');
  create({ id: 5, name: '小白', gender: 1, curHp: 9, maxHp: 9, camp: '1' } as PlayerDTO);
  expect(setSide).toHaveBeenLastCalledWith(side);
});
