import { expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import type { Instance } from '#server/rules/Instance';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { InstanceController } from '#ui/instance/InstanceController';
import { showOverlay, showResult, whenOnMap } from '#ui/instance/instanceScreens';
import { showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';
import { mapRules } from '#world/map/mapRules';
import { bed } from '../gameBed';

const MAP_TYPE = MapType.MULTI_BOSS;

const player = () => [...bed.server!.game.players.online][0]!;
const { FUBEN_READY, IN_FUBEN, REVIVE_2, CUSTOMS_RESULT } = ScreenId;

/** All that a feature has to bring for a fight on a map of its own. A real one asks its server by messages. */
class NewFight implements InstanceController {
  private fight!: Instance;

  enter(): void {
    const { id } = Object.values($DD.MapLine).find((line) => line!.mapType === MAP_TYPE)!;
    mapRules[MAP_TYPE]!.offerRevive = () => showRevivePanel(this, REVIVE_2, 5, 0);
    this.fight = bed.server!.game.maps.open(id, {});
    this.fight.enter(player());
    whenOnMap(MAP_TYPE, () => showOverlay(this, 60_000));
  }
  exit(): void {
    bed.server!.game.maps.leaveInstance(player(), MAP_TYPE);
  }
  timeOut(): void {
    showResult(false, this);
  }
  revive(): void {
    this.fight.revive(this.fight.heroOf(player())!);
  }
}

it('a controller of twenty lines has countdown, overlay, revival and result, and its hero comes home', async () => {
  await bed.enterAsNewPlayer();
  const comesHome = () => bed.watch(() => MapManager.mapType === MapType.FIELD);
  const fight = new NewFight();

  fight.enter();
  await bed.until(() => bed.isOpen(FUBEN_READY));
  await bed.until(() => bed.isOpen(IN_FUBEN));
  await bed.watch(() => !bed.isOpen(FUBEN_READY));
  bed.tap(IN_FUBEN, 'm_btnExit');
  await comesHome();
  expect(bed.isOpen(IN_FUBEN)).toBe(false);

  fight.enter();
  await bed.until(() => bed.isOpen(IN_FUBEN));
  bed.server!.game.maps.commands.lose(player());
  await bed.until(() => bed.isOpen(REVIVE_2));
  await bed.watch(() => !bed.isOpen(REVIVE_2));
  expect(bed.core.unitEntity!.unit!.hp).toBeGreaterThan(0);
  await bed.watch(() => bed.isOpen(CUSTOMS_RESULT));
  await comesHome();
  expect([IN_FUBEN, REVIVE_2, CUSTOMS_RESULT].filter(bed.isOpen)).toEqual([]);
}, 120_000);
