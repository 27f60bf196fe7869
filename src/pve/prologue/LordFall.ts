import { DisplayObject } from '#engine/display/DisplayObject';
import type { ColorMatrix } from '#engine/display/filters';
import { Shape } from '#engine/display/Shape';
import { quadIn, sineOut } from '#engine/time/ease';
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
/** Opacity of the white flash, at first and after half a second. The figure remains recognisable. */
const [BLINDING, BRIGHT] = [0.95, 0.3];
const glare: ColorMatrix = {
  matrix: [1, 0, 0, 0, 130, 0, 1, 0, 0, 130, 0, 0, 1, 0, 120, 0, 0, 0, 1, 0],
};

const EMBERS = 70;
const EMBER_COLOURS = [0xff5a1e, 0xff9a28, 0xff7a20];
const HEART = 0xfff2c0;
const FLIGHT_MS = 800;
const FADE_MS = 500;
const PUFFS = 16;
const SMOKE = [0x3a1c3c, 0x5a2a3c, 0x2a1a34];
const SMOKE_MS = 1500;
const SHARDS = 18;
const SHARD_MS = 620;
const UP_AND_DOWN = 3;

/**
 * Death of the enemy's lord in the old battle: he freezes in a white light and bursts into smoke, embers and pieces of
 * armour. Only his sword remains.
 */
export class LordFall {
  private readonly flash = new Shape();
  /** Everything that is drawn at the place where the lord has died. */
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
    remains.addChild(drawSword());
    for (let index = 0; index < PUFFS; index++) this.puff(index, height);
    for (let index = 0; index < SHARDS; index++) this.throwShard(index, height);
    for (let index = 0; index < EMBERS; index++) this.throwEmber(index, height);
    singleton(ShakeManage).shakeStage(UP_AND_DOWN);
  }

  /** Throws an ember from the lord's body outwards, and up with the heat. */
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

  /** Shows a cloud of smoke that grows and drifts upwards. */
  private puff(index: number, height: number): void {
    const colour = SMOKE[index % SMOKE.length]!;
    const smoke = new Shape()
      .fillSector(0, 0, 40, 0, 360, colour, 0.25)
      .fillSector(0, 0, 32, 0, 360, colour, 0.35)
      .fillSector(-6, -8, 20, 0, 360, 0x8a4a50, 0.3);
    this.remains.addChild(smoke);
    const side = ((index * 5) % PUFFS) / PUFFS - 0.5;
    smoke.x = 0.5 * height * side;
    smoke.y = -height * (0.1 + 0.7 * Math.random());
    smoke.scaleX = smoke.scaleY = 0.6;
    const size = 1.6 + 0.9 * Math.random();
    const [x, y] = [2.2 * smoke.x, smoke.y - height * (0.25 + 0.3 * Math.random())];
    Global.getTween(smoke)
      .to({ x, y, scaleX: size, scaleY: size, alpha: 0 }, SMOKE_MS * (0.7 + 0.6 * Math.random()))
      .call(smoke.removedFromParent, smoke);
  }

  /** Throws a piece of armour in an arc. It spins, and stays on the ground for a moment. */
  private throwShard(index: number, height: number): void {
    const shard = this.remains.addChild(drawShard(index));
    const side = (index % 2 ? 1 : -1) * (0.35 + 0.75 * Math.random());
    const top = -height * (0.9 + 0.5 * Math.random());
    const ground = 110 * Math.random() - 40;
    const turn = 300 * side;
    shard.y = -0.55 * height;
    Global.getTween(shard)
      .to({ x: 0.5 * height * side, y: top, rotation: turn }, SHARD_MS * 0.45, sineOut)
      .to({ x: height * side, y: ground, rotation: 2.2 * turn }, SHARD_MS, quadIn)
      .wait(FADE_MS)
      .to({ alpha: 0 }, FADE_MS)
      .call(shard.removedFromParent, shard);
  }

  /** Removes the light from the figure, because another unit may reuse it. */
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

/** Draws an ember: a small glowing disc with a soft edge. */
function drawEmber(index: number): Shape {
  const radius = 3 + (index % 5);
  const colour = EMBER_COLOURS[index % EMBER_COLOURS.length]!;
  const ember = new Shape()
    .fillSector(0, 0, 2.6 * radius, 0, 360, colour, 0.22)
    .fillSector(0, 0, 1.5 * radius, 0, 360, colour, 0.75)
    .fillSector(0, 0, 0.8 * radius, 0, 360, HEART);
  ember.blendMode = 'add';
  return ember;
}

/** Shapes and colours of the pieces into which the lord bursts: armour, cape and horns */
const shards = [
  {
    edge: 0x3a1a20,
    colour: 0x9a6a3a,
    light: 0xe8c070,
    form: [-15, -9, 9, -13, 17, 4, 2, 14, -13, 8],
  },
  {
    edge: 0x2a1030,
    colour: 0xa82038,
    light: 0xd84a4a,
    form: [-18, -6, 2, -12, 18, -2, 8, 12, -10, 9],
  },
  {
    edge: 0x4a2a10,
    colour: 0xd8982a,
    light: 0xffe08a,
    form: [-6, 16, -9, -2, 4, -22, 7, -4, 6, 16],
  },
] as const;

function drawShard(index: number): Shape {
  const { edge, colour, light, form } = shards[index % shards.length]!;
  const scaled = (size: number) => form.map((value) => value * size);
  const shard = new Shape();
  shard.graphics
    .poly(scaled(1))
    .fill(colour)
    .stroke({ color: edge, width: 4, join: 'round' })
    .poly(scaled(0.5))
    .fill(light);
  return shard;
}

/** Draws the sword upright in the ground, which is at 0. Edges that lean would not be smooth. */
function drawSword(): Shape {
  const [outline, gold] = [0x2a1630, 0xf0bc48];
  const sword = new Shape();
  sword.graphics.ellipse(4, 2, 40, 12).fill({ color: 0x3a2418, alpha: 0.35 });
  sword
    .fillRectangle(-16, -108, 32, 110, outline)
    .fillRectangle(-12, -106, 12, 108, 0xfff4e0)
    .fillRectangle(0, -106, 12, 108, 0xc89a78)
    .fillRectangle(-8, -154, 16, 40, outline)
    .fillRectangle(-4, -152, 8, 36, 0x7a48b8)
    .fillRectangle(-38, -122, 76, 18, outline)
    .fillRectangle(-34, -118, 68, 10, gold)
    .fillSector(0, -158, 12, 0, 360, outline)
    .fillSector(0, -158, 8, 0, 360, gold);
  sword.graphics.ellipse(0, 4, 24, 8).fill(0x9a744c);
  return sword;
}
