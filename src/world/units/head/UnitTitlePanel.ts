import { DisplayObject } from '#engine/display/DisplayObject';
import { TextField } from '#engine/text/TextField';
import { singleton } from '#framework/core/singleton';
import { TitleDB } from '#tables/role/TitleDB';
import { AniRender } from '../../render/AniRender';
import { type Nameplate, NameRank } from './NameplateVisibility';
import { SpecialTitle } from './SpecialTitle';

/** Lines of text above a unit, from the bottom up */
const Level = { NAME: 0, CAMP: 1, XIUXIAN: 2, TITLE: 3 } as const;

export const NameColour = { OWN: 0, OTHERS: 1 } as const;
const COLOURS = [0x50fe34, 0xf0f3f8, 0x666666, 0xfcf034, 0xff0000];

/** Style of the names. Their outline makes them readable on any ground. */
const NAME_STYLE = { size: 22, stroke: 4, strokeColor: 0x1c2b40 };

/** Scale of titles. Below 1, so that they don't cover the numbers of a fight, or companions behind the hero. */
const TITLE_SCALE = 0.72;
/** Width of a title in pixels. Titles are centred on their origin. */
const TITLE_WIDTH = 196 * TITLE_SCALE;
const TITLE_HEIGHT = 30;
/** Height of the upper half of a title, which other names must not cover */
const TITLE_REACH = 22;

/**
 * Width of a body as a share of its height. `other` is for followers and monsters, because most of them have four legs.
 */
const BODY_SHAPE = { upright: 0.72, other: 1.2 };

interface Row {
  display: DisplayObject;
  width: number;
  height: number;
}

/** The texts above a unit: its name, and above it its camp (guild), its cultivation level and its title */
export class UnitTitlePanel extends DisplayObject implements Nameplate {
  rank: number = NameRank.PLAYER;
  private readonly rows: (Row | undefined)[] = [];
  private nameHeight = 0;
  private widest = 0;
  private readonly texts: (TextField | undefined)[] = [];
  private wornTitle = 0;
  private titleGuid = 0;
  private specialTitle: SpecialTitle | undefined;

  declare recycle: () => void;

  setName(text: string, colour: number = NameColour.OTHERS): void {
    this.setText(Level.NAME, text, colour);
  }

  setCampName(text: string, colour: number = NameColour.OTHERS): void {
    this.setText(Level.CAMP, text, colour);
  }

  setXiuxainName(text: string, colour: number = NameColour.OTHERS): void {
    this.setText(Level.XIUXIAN, text, colour);
  }

  setTextsVisible(visible: boolean): void {
    for (const level of [Level.NAME, Level.XIUXIAN]) {
      const text = this.texts[level];
      if (text) text.visible = visible;
    }
  }

  // ---- space taken by the texts and the unit's body

  get middle(): number {
    return this.parent!.x;
  }

  get feet(): number {
    return this.parent!.y;
  }

  get nameBottom(): number {
    return this.feet + this.y;
  }

  get top(): number {
    return this.nameBottom - this.nameHeight * this.scaleY;
  }

  get nameWidth(): number {
    return this.widest * this.scaleX;
  }

  get bodyWidth(): number {
    const { upright, other } = BODY_SHAPE;
    return -this.y * (this.rank > NameRank.PLAYER ? other : upright);
  }

  // ---- title

  /** Sets the title that the unit wears. An id that the table lacks removes the title. */
  setTitle(id: number): void {
    this.wornTitle = id;
    if (!this.specialTitle) this.showWornTitle();
  }

  /** Shows a timed title until a server time, in place of the worn one. 0 ends it. */
  setSpecialTitle(endTime: number): void {
    this.removeTitle();
    if (endTime === 0) {
      this.showWornTitle();
      return;
    }
    this.specialTitle = new SpecialTitle(endTime, () => this.setSpecialTitle(0));
    const { display, width, height } = this.specialTitle.skin;
    this.setRow(Level.TITLE, { display, width, height });
  }

  private showWornTitle(): void {
    this.removeTitle();
    const effect = singleton(TitleDB).dic[this.wornTitle]?.effect;
    const ani = AniRender.getAni(effect, { scale: TITLE_SCALE, play: true, loop: -1 });
    if (!ani) return;
    this.titleGuid = ani.guid;
    this.setRow(Level.TITLE, { display: ani.display, width: 0, height: TITLE_HEIGHT });
  }

  removeTitle(): void {
    AniRender.recycleByGuid(this.titleGuid);
    this.titleGuid = 0;
    this.specialTitle?.dispose();
    this.specialTitle = undefined;
    this.setRow(Level.TITLE, undefined);
  }

  onRecycle(): void {
    this.removedFromParent();
    this.removeTitle();
    this.wornTitle = 0;
    this.visible = true;
    this.setTextsVisible(true);
    for (const text of this.texts) if (text) text.text = '';
    this.rows.length = 0;
    this.removeChildren();
  }

  private setText(level: number, content: string, colour: number): void {
    const text = this.texts[level] ?? new TextField();
    this.texts[level] = text;
    text.setStyle({ ...NAME_STYLE, color: COLOURS[colour]! });
    text.text = content;
    this.setRow(level, { display: text, width: text.width, height: text.height });
  }

  private setRow(level: number, row: Row | undefined): void {
    const { display } = this.rows[level] ?? {};
    if (display !== row?.display) display?.removedFromParent();
    this.rows[level] = row;
    if (row) this.addChild(row.display);
    this.layOut();
  }

  private layOut(): void {
    let y = 0;
    this.widest = 0;
    for (const row of this.rows) {
      if (!row) continue;
      y -= row.height;
      row.display.x = -(row.width >> 1);
      row.display.y = y;
      this.widest = Math.max(this.widest, row.width || TITLE_WIDTH);
    }
    this.nameHeight = -y + (this.titleGuid > 0 ? TITLE_REACH : 0);
  }
}
