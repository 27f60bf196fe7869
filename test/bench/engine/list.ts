/*
 * Scrolls the same long list in the game's engine and in plain PixiJS and returns how their frame
 * times compare. Each side is a frame function with its renderer, and keeps its own offset, which
 * grows by STEP with each call. Size, colours and texts have to agree on both sides, or the ratio
 * would compare different work.
 */
import { Container, Texture as PixiTexture, Sprite, Text, WebGLRenderer } from 'pixi.js';
import type { DisplayObject } from '#engine/display/DisplayObject';
import { renderer } from '#engine/display/renderer';
import { ticker } from '#engine/time/ticker';
import { component, list, shape, textStyle } from '#engine/ui/layout';
import { make } from '#engine/ui/make';
import '#engine/ui/ui';
import { compare, type Side } from './measure';

const ROWS = 10_000;
const WIDTH = 600;
const HEIGHT = 1000;
const ROW_HEIGHT = 80;
/** Pixels per frame with which the list reaches its end in the measured 600 frames. */
const STEP = (ROWS * ROW_HEIGHT - HEIGHT) / 600;

const text = textStyle({ size: 22, color: 0xffffff });
const Row = component({ w: WIDTH, h: ROW_HEIGHT })({
  ground: shape({ cover: 2, fill: 0x35506e }),
  m_txtName: text('', { x: 20, center: 'y' }),
  m_txtPower: text('', { right: 20, center: 'y' }),
});
const Screen = component({ w: WIDTH, h: HEIGHT })({
  m_list: list(Row, { cover: true, virtual: true }),
});

/**
 * Used by both sides, so that they draw equal texts.
 */
const nameOf = (index: number) => `玩家${index}`;
const powerOf = (index: number) => `战力 ${index * 37}`;

/** Measures a list of 10,000 players that scrolls from end to end. */
export async function scrolledList(main: DisplayObject): Promise<number> {
  const screen = make(Screen);
  const { m_list } = screen;
  m_list.itemRenderer = (index, row) => {
    row.m_txtName.text = nameOf(index);
    row.m_txtPower.text = powerOf(index);
  };
  m_list.count = ROWS;
  main.addChild(screen.display);
  let offset = 0;
  const frame = () => {
    offset += STEP;
    // The content moves up as the offset grows, hence the minus sign.
    m_list.pane.contentY = -offset;
    ticker.step();
  };
  const ratio = compare({ frame, renderer }, await plain());
  screen.dispose();
  return ratio;
}

/** Builds an equal list in plain PixiJS: visible rows move, and get new texts when they are reused. */
async function plain(): Promise<Side> {
  const renderer = new WebGLRenderer();
  // The resolution reduces the canvas to 160 by 284 pixels, so that filling pixels weighs little
  // in the frame time.
  await renderer.init({ width: 640, height: 1136, resolution: 0.25 });
  const stage = new Container();
  const rows = Array.from({ length: HEIGHT / ROW_HEIGHT + 1 }, () => new PlainRow());
  stage.addChild(...rows.map((row) => row.container));
  let offset = 0;
  const frame = () => {
    offset += STEP;
    // After one frame the offset is about 1331.7, so the first row is 16, at y = 1280 - 1331.7 =
    // -51.7.
    const first = Math.floor(offset / ROW_HEIGHT);
    for (let index = first; index < first + rows.length; index++) {
      // With 13 rows, index 16 uses row 3. Successive indexes get different rows, and an index
      // keeps its row while it stays visible.
      rows[index % rows.length]!.show(index, index * ROW_HEIGHT - offset);
    }
    renderer.render(stage);
  };
  return { frame, renderer };
}

class PlainRow {
  readonly container = new Container();
  private readonly name = new Text({ style: { fontSize: 22, fill: 0xffffff } });
  private readonly power = new Text({ style: { fontSize: 22, fill: 0xffffff } });
  /**
   * Matches no real index, so the first call of show() sets the texts.
   */
  private index = -1;

  constructor() {
    const ground = new Sprite(PixiTexture.WHITE);
    // Leaves a margin of 2 pixels on each side, like the ground of the engine's row.
    ground.position.set(2, 2);
    ground.setSize(WIDTH - 4, ROW_HEIGHT - 4);
    ground.tint = 0x35506e;
    this.name.x = 20;
    this.container.addChild(ground, this.name, this.power);
  }

  show(index: number, y: number): void {
    this.container.y = y;
    // Setting a text makes PixiJS draw it anew, so a row that only moves stops here.
    if (index === this.index) return;
    this.index = index;
    this.name.text = nameOf(index);
    this.power.text = powerOf(index);
    // Needs the new text's width: a text 100 wide starts at 600 - 20 - 100 = 480.
    this.power.x = WIDTH - 20 - this.power.width;
  }
}
