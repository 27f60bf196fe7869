import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getResUrl } from '#tables/getResUrl';
import { MapLineDB } from '#tables/map/MapLineDB';
import { resMgr } from '../render/frames/ResMgr';
import { Camera } from '../render/view/Camera';
import { gameEngine } from '../render/view/GameEngine';
import { parallax } from '../render/view/parallax';
import { grid2Map } from './cells';
import { isOnField } from './isOnField';

/** The place of the fight comes first. */
const PATIENCE_MS = 2500;

/**
 * Whoever leaves a field for a fight soon comes back, to where its way begins: the ground there, and the figures that they
 * have just seen, stay in memory until they leave again.
 */
export function keepField(from: number, to: number): void {
  const maps = singleton(MapLineDB);
  if (!maps.isNormal(from) || maps.isNormal(to)) return;
  const ground = listGround();
  resources.keep([
    gameEngine.backgroundMini.miniUrl,
    ...[...ground, ...resMgr.listSeen()].map(getResUrl),
  ]);
  Global.clearCallLater(load);
  Global.callLater(load, PATIENCE_MS, undefined, ground);
}

/** What the player will see on the way back, while the map is still the one that is left. */
function listGround(): string[] {
  const map = Core.currentMap;
  const { stage, backgroundUp, backgroundDown } = gameEngine;
  if (!map?.birthPoint || !stage) return [];
  const [x, y] = map.birthPoint;
  const camera = new Camera(stage.width, stage.height);
  camera.setMaxSize(map.width, map.height);
  camera.lookat(grid2Map({ x: x!, y: y! }));
  const near = camera.rect;
  const tiles = backgroundUp.listTiles(near);
  if (!map.hasPng) return tiles;
  const far = parallax(near, map.width, map.height, { x: 0, y: 0, width: 0, height: 0 });
  return [...tiles, ...backgroundDown.listTiles(far)];
}

function load(ground: readonly string[]): void {
  if (isOnField()) return;
  for (const path of ground) resources.getResByUrl(getResUrl(path), () => release(path));
}

/** It is kept all the same. Back on the field the ground itself has it, unless the hero has come to another one. */
function release(path: string): void {
  if (!resMgr.getRes(path)) resources.destroyRes(getResUrl(path));
}
