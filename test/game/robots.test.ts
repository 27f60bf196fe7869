/*
 * Kills a walking robot on the server and checks where the client shows it after its revival. A
 * spy on `maps.open` gives access to the dungeon's field, and the robot found there is matched by
 * id with the client's unit, so that both positions can be compared.
 */
import { expect, it, vi } from 'vitest';
import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Fighter } from '#server/fight/Fighter';
import { applyDamage, DamageKind, resolveHits } from '#server/fight/harm';
import type { Unit } from '#server/fight/Unit';
import { MapType } from '#tables/map/MapType';
import { FightController } from '#world/units/FightController';
import { bed } from '../gameBed';

const dungeon = { mapType: MapType.TEAM_DUNGEON, fubenId: 1 };

it('a computer-controlled fighter that dies while walking revives at the position that the server knows', async () => {
  await bed.enterAsNewPlayer();
  bed.type('@ stage 60');
  await bed.live(2000);
  const { game } = bed.server!;
  const open = vi.spyOn(game.maps, 'open');
  const service = facade.getProxySync(ServiceId.BOSS) as any;
  service.send(1971, dungeon);
  await bed.live(500);
  bed.type('@ party');
  service.send(2102, dungeon);
  await bed.until(() => open.mock.results.length > 0);
  const { field } = open.mock.results[0]!.value;
  const isWalking = ({ place }: Unit) => place.isWalking(field.now);
  await bed.until(() => field.find(Fighter).some(isWalking));
  const robot: Fighter = field.find(Fighter).find(isWalking);
  const unit = singleton(FightController).getEntity(robot.id)!;
  // The damage equals the hit points that are left, so a single hit kills the robot in the middle
  // of its walk.
  resolveHits(field, robot, [applyDamage(robot, DamageKind.HIT, robot.hp)]);
  game.maps.flush(field);
  await bed.watch(() => unit.hp === 0);
  // Advances by single frames to catch the moment of revival. With longer steps, the unit could
  // walk on and hide a wrong starting point.
  while (unit.hp === 0) await bed.live(16);
  await bed.live(16);
  const { x, y } = robot.place.at(field.now);
  expect(Math.hypot(unit.x - x, unit.y - y)).toBeLessThan(30);
}, 120_000);
