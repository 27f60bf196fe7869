import { DisplayObject } from '#engine/display/DisplayObject';
import type { ColorMatrix } from '#engine/display/filters';
import { Shape } from '#engine/display/Shape';
import type { Point } from '#engine/geometry';
import { sineOut } from '#engine/time/ease';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { ShakeManage } from '#world/render/view/shakes/ShakeManage';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { UnitState } from '#world/units/UnitState';

const LIGHT_MS = 500;
const AFTERGLOW_MS = 400;
/** One still sees who stands there. */
const [BLINDING, BRIGHT] = [0.95, 0.3];
const glare: ColorMatrix = {
  matrix: [1, 0, 0, 0, 130, 0, 1, 0, 0, 130, 0, 0, 1, 0, 120, 0, 0, 0, 1, 0],
};

const EMBERS = 80;
const EMBER_COLOURS = [0xff5a1e, 0xe0301e, 0xff9a28, 0xff7a20, 0x8a3ac8];
const HEART = 0xffe9a0;
const FLIGHT_MS = 800;
const FADE_MS = 500;
const UP_AND_DOWN = 3;
const TILT = 9;

/** The lord of the old battle falls: he stands still in a white light, bursts into embers, and his sword is left. */
export class LordFall {
  private readonly flash = new Shape();
  /** Where he stood. */
  private readonly remains = new DisplayObject();
  private lord: GUnit | undefined;

  begin(lord: GUnit): void {
    const { stage } = resizeMgr;
    this.lord = lord;
    lord.toStand();
    lord.state = UnitState.DYING;
    lord.body.filters = [glare];
    this.flash.fillRectangle(0, 0, stage.width, stage.height, 0xffffff);
    this.flash.touchable = false;
    this.flash.alpha = BLINDING;
    stage.addChild(this.flash);
    Global.getTween(this.flash)
      .to({ alpha: BRIGHT }, LIGHT_MS, sineOut)
      .call(this.burst, this)
      .to({ alpha: 0 }, AFTERGLOW_MS);
  }

  private burst(): void {
    const lord = this.lord!;
    const { remains } = this;
    const { x, y } = lord.seenAt;
    const height = lord.bodyHeight;
    this.release();
    singleton(FightController).removeEntity(lord.guid);
    remains.x = x;
    remains.y = y;
    layerTree.getLayer(LayerId.EFFECTS)?.addChild(remains);
    remains.addChild(drawSword()).rotation = TILT;
    for (let index = 0; index < EMBERS; index++) this.throwEmber(index, height);
    singleton(ShakeManage).shakeStage(UP_AND_DOWN);
  }

  /** From somewhere in his body outwards, and up with the heat. */
  private throwEmber(index: number, height: number): void {
    const ember = this.remains.addChild(drawEmber(index));
    const angle = 2 * Math.PI * Math.random();
    const [across, up] = [Math.cos(angle), Math.sin(angle)];
    const way = Math.sqrt(Math.random());
    ember.x = 0.35 * height * way * across;
    ember.y = -0.5 * height * (1 + way * up);
    const x = ember.x + height * (0.3 + 0.5 * Math.random()) * across;
    const y = ember.y - height * (0.15 + 0.4 * Math.random() * (1 + up));
    const time = FLIGHT_MS * (0.6 + 0.8 * Math.random());
    Global.getTween(ember)
      .to({ x, y, scaleX: 0.7, scaleY: 0.7 }, time, sineOut)
      .to({ y: y - 0.1 * height, alpha: 0 }, FADE_MS)
      .call(ember.removedFromParent, ember);
  }

  /** The next one that gets his figure is not lit. */
  private release(): void {
    if (this.lord) this.lord.body.filters = null;
    this.lord = undefined;
  }

  dispose(): void {
    Global.removeTweens(this.flash);
    for (const ember of this.remains.children) Global.removeTweens(ember);
    this.release();
    this.flash.removedFromParent();
    this.remains.removedFromParent();
  }
}

/** A glowing flake. */
function drawEmber(index: number): Shape {
  const radius = 8 + (index % 5) * 3;
  const colour = EMBER_COLOURS[index % EMBER_COLOURS.length]!;
  const flake = (size: number) =>
    corners(
      [-size, 0.2 * size],
      [-0.2 * size, -1.2 * size],
      [size, -0.3 * size],
      [0.3 * size, size],
    );
  const ember = new Shape()
    .fillSector(0, 0, 1.9 * radius, 0, 360, colour, 0.2)
    .fillPolygon(flake(radius), colour)
    .fillPolygon(flake(0.5 * radius), HEART);
  ember.rotation = 47 * index;
  return ember;
}

const corners = (...places: readonly (readonly [number, number])[]): Point[] =>
  places.map(([x, y]) => ({ x, y }));

/** It stands upright in the ground, which is at 0. */
function drawSword(): Shape {
  const [outline, gold] = [0x2a1630, 0xf0bc48];
  const sword = new Shape();
  sword.graphics.ellipse(4, 2, 40, 12).fill({ color: 0x3a2418, alpha: 0.35 });
  sword
    .fillPolygon(corners([-18, -108], [18, -108], [14, 2], [-14, 2]), outline)
    .fillPolygon(corners([-14, -106], [0, -106], [0, 2], [-10, 2]), 0xfff4e0)
    .fillPolygon(corners([0, -106], [14, -106], [10, 2], [0, 2]), 0xc89a78)
    .fillRectangle(-8, -154, 16, 40, outline)
    .fillRectangle(-4, -152, 8, 36, 0x7a48b8)
    .fillRectangle(-38, -122, 76, 18, outline)
    .fillRectangle(-34, -118, 68, 10, gold)
    .fillSector(0, -158, 12, 0, 360, outline)
    .fillSector(0, -158, 8, 0, 360, gold);
  sword.graphics.ellipse(0, 4, 24, 8).fill(0x9a744c);
  return sword;
}
