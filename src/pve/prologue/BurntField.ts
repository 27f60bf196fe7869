import { Bitmap } from '#engine/display/Bitmap';
import type { ColorMatrix } from '#engine/display/filters';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { AniRender } from '#world/render/AniRender';
import { Sparks } from './Sparks';
import { storyPicture } from './storyPicture';

/** Colours of burnt grass and leaves under a red sky. */
const scorched: ColorMatrix = {
  matrix: [
    ...[0.8, -0.1, 0, 0, 4],
    ...[0.56, -0.12, 0, 0, 0],
    ...[0.26, 0.04, 0.08, 0, 4],
    ...[0, 0, 0, 1, 0],
  ],
};
const grounds = [LayerId.MINI_MAP, LayerId.TILES] as const;

/** Position of the gate on the first field. */
const GATE = { x: 480, y: 464 };
const FLAME = 'buff_zhuoshao';
/** Positions and sizes of the fires, all outside the area of the fight. */
const fires = [
  [384, 458, 1],
  [576, 460, 1.2],
  [262, 424, 1.7],
  [710, 446, 2],
  [194, 600, 2.2],
  [246, 630, 1.3],
  [788, 640, 2.2],
  [206, 850, 1.7],
  [782, 900, 1.9],
  [186, 1080, 2.3],
  [240, 1110, 1.4],
  [640, 1140, 1.6],
  [780, 1190, 2.5],
  [214, 1330, 2.2],
] as const;
/** Factor by which the flames are higher than those on burning units */
const HEIGHT = 1.5;
const FLICKER_MS = 170;

/**
 * The first field as it looked in the old battle of the introduction: burnt, under a red sky. Reuses the files of the
 * map.
 */
export class BurntField {
  private readonly sparks = new Sparks();
  private readonly gate = new Bitmap();
  private readonly url = storyPicture('burntgate.png');
  private readonly flames: number[] = [];

  enter(): void {
    for (const id of grounds) layerTree.getLayer(id)!.filters = [scorched];
    const ground = layerTree.getLayer(LayerId.EFFECTS_UNDER_UNITS)!;
    ground.addChild(this.gate);
    resources.getResByUrl(this.url, this.showGate, this);
    for (const [index, [x, y, scale]] of fires.entries()) {
      const flame = AniRender.getAni(FLAME, { parent: ground, x, y, play: true, loop: -1 });
      if (!flame) continue;
      flame.display.scaleX = index % 2 ? scale : -scale;
      flame.display.scaleY = HEIGHT * scale;
      flame.resetTime(Global.now - FLICKER_MS * index);
      this.flames.push(flame.guid);
    }
    this.sparks.touchable = false;
    layerTree.getLayer(LayerId.MAIN_SCREEN)!.addChildAt(this.sparks, 0);
    this.sparks.rise(resizeMgr.stage.width, resizeMgr.stage.height);
  }

  private showGate(picture: Texture | undefined): void {
    const { gate } = this;
    // Releases the picture if the player has skipped the battle while it was loading.
    if (!gate.stage) resources.destroyRes(this.url);
    if (!gate.stage || !picture) return;
    gate.texture = picture;
    gate.x = GATE.x - picture.width / 2;
    gate.y = GATE.y - picture.height;
  }

  dispose(): void {
    for (const id of grounds) {
      const layer = layerTree.getLayer(id);
      if (layer) layer.filters = null;
    }
    for (const flame of this.flames.splice(0)) AniRender.recycleByGuid(flame);
    this.sparks.stop();
    this.sparks.removedFromParent();
    this.gate.removedFromParent();
    this.gate.texture = null;
    resources.destroyRes(this.url);
  }
}
