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

/** Delay before the tiles of the field load. The map on which the hero fights has priority. */
const LOAD_DELAY_MS = 2500;

/**
 * Keeps the ground and the figures of a field in memory while the hero is away for a fight, because it soon returns to
 * the start of the field.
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
  Global.callLater(load, LOAD_DELAY_MS, undefined, ground);
}

/** Returns the paths of the tiles that the player will see on return. Has to be called before the map changes. */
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

/**
 * Releases a loaded tile, unless the current map uses it. `resources.keep` keeps the tile in memory for the hero's
 * return.
 */
function release(path: string): void {
  if (!resMgr.getRes(path)) resources.destroyRes(getResUrl(path));
}
