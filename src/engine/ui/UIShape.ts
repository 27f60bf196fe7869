import { cssColor } from '../display/canvas';
import type { Pen } from '../display/PictureSheet';
import type { Texture } from '../display/Texture';
import { drawingOf } from './drawings';
import type { Light, Paint, ShapeProps } from './layout';
import { Painted } from './Painted';

/** Width in pixels of the middle part of a drawing, which is stretched. */
const MIDDLE = 2;
/** Size in pixels of the drawing for a light from the centre. It has no sharp edges, so it is stretched as a whole. */
const GLOW = 128;
/** Brightness of a light at evenly spaced distances from its source, from 1 (full) to 0. */
const FADING = [1, 0.82, 0.65, 0.46, 0.31, 0.18, 0.07, 0];

/**
 * A drawn box. Its colours run from top to bottom, so a change of width needs no new drawing: the edges keep their size
 * and the middle is stretched. With a single colour this is also true for the height.
 */
export class UIShape extends Painted<Required<ShapeProps>> {
  constructor(look: ShapeProps = {}) {
    super({
      fill: -1,
      line: -1,
      lineWidth: 2,
      radius: 0,
      cut: 0,
      round: false,
      shadow: 0,
      whole: false,
      ...look,
    });
  }

  /** Returns a frame that surrounds this shape at a distance in pixels. */
  lineAround(distance: number, line: Paint, lineWidth: number): UIShape {
    const { radius, cut, round } = this.look;
    const wider = (corner: number) => corner && corner + distance;
    return new UIShape({ line, lineWidth, round, radius: wider(radius), cut: wider(cut) });
  }

  /** Whether the shape receives touches. If it only has an outline, touches pass through to the parts inside. */
  override get isSolid(): boolean {
    return isPaint(this.look.fill);
  }

  protected override paint(fullWidth: number, fullHeight: number): Texture {
    const { look } = this;
    if (isLight(look.fill) && look.fill.from === 'center') return this.paintGlow();
    // One more pixel keeps the colour of the line out of the stretched middle.
    const edge = Math.max(look.radius, look.cut) + look.lineWidth + look.shadow + 1;
    const least = 2 * edge + MIDDLE;
    const flat = typeof look.fill === 'number' && typeof look.line === 'number';
    const isWhole = look.round || look.whole;
    const width = isWhole ? fullWidth : Math.min(fullWidth, least);
    const height = isWhole || !flat ? fullHeight : Math.min(fullHeight, least);
    const key = `shape ${JSON.stringify(look)} ${width} ${height}`;
    const margin = look.shadow;
    const drawing = drawingOf(key, { width, height, margin }, (pen) =>
      this.draw(pen, width, height),
    );
    drawing.scale9Grid = {
      x: margin + (width < fullWidth ? edge : 0),
      y: margin + (height < fullHeight ? edge : 0),
      width: width < fullWidth ? MIDDLE : width,
      height: height < fullHeight ? MIDDLE : height,
    };
    return drawing;
  }

  private paintGlow(): Texture {
    const size = { width: GLOW, height: GLOW, margin: 0 };
    const drawing = drawingOf(`glow ${JSON.stringify(this.look)}`, size, (pen) =>
      this.draw(pen, GLOW, GLOW),
    );
    drawing.scale9Grid = { x: 0, y: 0, width: GLOW, height: GLOW };
    return drawing;
  }

  private draw(pen: Pen, width: number, height: number): void {
    const { fill, line, lineWidth, shadow } = this.look;
    const inset = isPaint(line) ? lineWidth / 2 : 0;
    this.outline(pen, inset, width - 2 * inset, height - 2 * inset);
    if (shadow > 0) castShadow(pen, shadow);
    if (isPaint(fill)) {
      pen.fillStyle = toStyle(pen, fill, height);
      pen.fill();
    }
    pen.shadowColor = 'transparent';
    if (isPaint(line)) {
      pen.lineWidth = lineWidth;
      pen.strokeStyle = toStyle(pen, line, height);
      pen.stroke();
    }
  }

  private outline(pen: Pen, at: number, width: number, height: number): void {
    const { radius, cut, round } = this.look;
    pen.beginPath();
    if (round) {
      const [x, y] = [width / 2, height / 2];
      pen.ellipse(at + x, at + y, x, y, 0, 0, 2 * Math.PI);
    } else if (cut > 0) cutCorners(pen, at, width, height, cut);
    else pen.roundRect(at, at, width, height, Math.max(0, radius - at));
  }
}

const isPaint = (paint: Paint): boolean => paint !== -1;
const isLight = (paint: Paint): paint is Light => typeof paint === 'object' && 'from' in paint;

function toStyle(pen: Pen, paint: Paint, height: number): string | CanvasGradient {
  if (typeof paint === 'number') return cssColor(paint);
  if (isLight(paint)) return lightStyle(pen, paint, height);
  const course = pen.createLinearGradient(0, 0, 0, height);
  course.addColorStop(0, cssColor(paint[0]));
  course.addColorStop(1, cssColor(paint[1]));
  return course;
}

function lightStyle(pen: Pen, { color, from }: Light, height: number): CanvasGradient {
  const middle = height / 2;
  const course =
    from === 'center'
      ? pen.createRadialGradient(middle, middle, 0, middle, middle, middle)
      : pen.createLinearGradient(0, from === 'top' ? 0 : height, 0, from === 'top' ? height : 0);
  FADING.forEach((left, i) => {
    const alpha = Math.round(left * 255)
      .toString(16)
      .padStart(2, '0');
    course.addColorStop(i / (FADING.length - 1), cssColor(color) + alpha);
  });
  return course;
}

/** Sets the shadow. A canvas measures shadows in its own pixels, whatever its scale is. */
function castShadow(pen: Pen, reach: number): void {
  const scale = pen.getTransform().a;
  pen.shadowColor = 'rgb(0 0 0 / 0.35)';
  pen.shadowBlur = reach * scale;
  pen.shadowOffsetY = (reach / 3) * scale;
}

function cutCorners(pen: Pen, at: number, width: number, height: number, cut: number): void {
  const right = at + width;
  const bottom = at + height;
  pen.moveTo(at + cut, at);
  pen.lineTo(right - cut, at);
  pen.lineTo(right, at + cut);
  pen.lineTo(right, bottom - cut);
  pen.lineTo(right - cut, bottom);
  pen.lineTo(at + cut, bottom);
  pen.lineTo(at, bottom - cut);
  pen.lineTo(at, at + cut);
  pen.closePath();
}
