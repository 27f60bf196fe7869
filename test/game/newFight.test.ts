/*
 * Hands a fight made for this test to `Fights` and plays it twice: once the player leaves by the
 * exit button, once the hero falls, revives and stays until the result. `enter` opens an instance
 * on the server, puts the player into it and registers a `NewFight` for it. The test doesn't call
 * the methods of `NewFight` itself; it works the panels and watches what they lead to.
 */
import { expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { Instance } from '#server/rules/Instance';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

/**
 * Looked up at each call, because there is no server with a player yet when the module loads.
 */
const player = () => [...bed.server!.game.players.online][0]!;
const { FUBEN_READY, IN_FUBEN, REVIVE_2, CUSTOMS_RESULT, WELCOME } = ScreenId;

/** A minimal feature with a fight on its own map. A real one would send requests to its server. */
class NewFight implements Fight {
  readonly mapType = MapType.MULTI_BOSS;
  readonly timeLimit = 60_000;

  constructor(private readonly instance: Instance) {}

  exit(): void {
    bed.server!.game.maps.leaveInstance(player(), this.mapType);
  }
  timeOut(): void {
    singleton(Fights).showResult(false);
  }
  /**
   * The revival is free and comes after a short wait, so the test can watch the panel close
   * without tapping it.
   */
  offerRevival() {
    return { revivecd: 5, cost: 0 };
  }
  revive(): void {
    this.instance.revive(this.instance.heroOf(player())!);
  }
}

function enter(): void {
  // Any map of this type will do, so the first row found is taken.
  const { id } = Object.values($DD.MapLine).find((row) => row!.mapType === MapType.MULTI_BOSS)!;
  const instance = bed.server!.game.maps.open(id, {});
  instance.enter(player());
  singleton(Fights).enter(new NewFight(instance));
}

it('a new kind of fight needs only twenty lines of code to get a countdown, controls, revival and a result', async () => {
  await bed.enterAsNewPlayer();
  await bed.until(() => bed.isOpen(WELCOME));
  bed.tap(WELCOME, 'm_btnStart');
  const comesHome = () => bed.watch(() => MapManager.mapType === MapType.FIELD);

  enter();
  await bed.until(() => bed.isOpen(FUBEN_READY));
  await bed.until(() => bed.isOpen(IN_FUBEN));
  await bed.watch(() => !bed.isOpen(FUBEN_READY));
  bed.tap(IN_FUBEN, 'm_btnExit');
  await comesHome();
  expect(bed.isOpen(IN_FUBEN)).toBe(false);

  enter();
  await bed.until(() => bed.isOpen(IN_FUBEN));
  bed.server!.game.maps.commands.lose.run(player());
  await bed.until(() => bed.isOpen(REVIVE_2));
  await bed.watch(() => !bed.isOpen(REVIVE_2));
  // Reads the client's unit, so the revival must have travelled from the server's instance back to
  // the screen.
  expect(bed.core.unitEntity!.unit!.hp).toBeGreaterThan(0);
  // The test gives no command to win or leave this round, so its end is left to `timeOut`.
  await bed.watch(() => bed.isOpen(CUSTOMS_RESULT));
  await comesHome();
  expect([IN_FUBEN, REVIVE_2, CUSTOMS_RESULT].filter(bed.isOpen)).toEqual([]);
}, 120_000);
